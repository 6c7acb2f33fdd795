import { Animation } from '../engine/Animation'
import type { Node, Point } from '../engine/Node'
import { stopTweens, tween } from '../engine/tween'
import type { HoleMask, Label } from '../engine/visuals'
import { AudioDefine } from './AudioConst'
import { GameVars } from './GameVars'
import { GuideAnimaDefine, type GuideAnimaEnum } from './GuideConst'

export interface GuideParts {
  /** Fills the window. */
  readonly root: Node
  readonly mask: HoleMask
  /** Around the hole. */
  readonly frame: Node
  readonly finger: Node
  /** Turned to the side where there is room for it. */
  readonly palm: Node
  /** Where the hero stands. */
  readonly tip: Node
  /** He and his words, on their way in. */
  readonly speech: Node
  readonly tipText: Label
}

/** A place in world coordinates. */
export interface Area {
  readonly center: Point
  readonly width: number
  readonly height: number
}

export function areaOf(node: Node): Area {
  const { width, height, anchorX, anchorY } = node
  const from = node.toWorld(-anchorX * width, -anchorY * height)
  const to = node.toWorld((1 - anchorX) * width, (1 - anchorY) * height)
  return { center: node.middle, width: to.x - from.x, height: to.y - from.y }
}

const VEIL = 0.72
/** Between a control and the edge of its hole. */
export const HOLE_MARGIN = 8
/** How far the golden frame reaches beyond the hole. */
const FRAME_WIDTH = 20
/** What of the frame is seen at least beside a hole at the window's edge. */
const LINE = 8
/** Room that the hand takes to the right and below its fingertip. */
const HAND = 110
/** The words stand at the lower edge, or above a hole that lies lower than their upper edge. */
const TIP = { y: 118, top: 200, distance: 120 }
/** So far below their place they are out of sight, and so many seconds they take to get there or back. */
const AWAY = { y: -300, time: 0.2 }

/** The part of a hole that lies in the window: its frame shall close. */
function within(middle: number, length: number, window: number): { middle: number; length: number } {
  const from = Math.max(middle - length / 2, LINE - window / 2)
  const to = Math.min(middle + length / 2, window / 2 - LINE)
  return { middle: (from + to) / 2, length: to - from }
}

/** What the tutorial shows over all screens: a veil with a hole, the finger, and the hero with his words. */
export class GuideView {
  private isWall = false
  private areWordsLeaving = false
  /** What is said when the former words are gone. */
  private nextWords = ''

  constructor(private readonly parts: GuideParts) {}

  get root(): Node {
    return this.parts.root
  }

  /** Whatever is shown goes; a wall against touches may stay. */
  hide(isWall: boolean): void {
    const { mask, frame, finger } = this.parts
    this.isWall = isWall
    mask.node.active = frame.active = finger.active = false
    this.changeWords('')
  }

  /** Those that were said last come back to their place. */
  say(words: string): void {
    const { speech, tipText } = this.parts
    if (words === '' || words !== tipText.text) return this.changeWords(words)
    this.nextWords = ''
    this.showTip()
    tween(speech, { to: { y: 0 }, time: AWAY.time })
  }

  /** First the former words slide down. */
  private changeWords(words: string): void {
    const { tip, speech } = this.parts
    this.nextWords = words
    if (!tip.active) {
      this.sayNext()
    } else if (!this.areWordsLeaving) {
      this.areWordsLeaving = true
      stopTweens(speech)
      tween(speech, { to: { y: AWAY.y }, time: AWAY.time }, { call: () => this.sayNext() })
    }
  }

  private sayNext(): void {
    const { root, mask, tip, speech, tipText } = this.parts
    this.areWordsLeaving = tip.active = false
    if (this.nextWords !== '') {
      this.showTip()
      tipText.text = this.nextWords
      speech.y = AWAY.y
      tween(speech, { to: { y: 0 }, time: 1, ease: 'elasticOut' })
      GameVars.audio.playEffect(AudioDefine.EFFECT_GUIDE_SPEAK)
    }
    root.active = this.isWall || mask.node.active || tip.active
  }

  private showTip(): void {
    const { root, tip, speech } = this.parts
    root.active = tip.active = true
    this.areWordsLeaving = false
    tip.y = TIP.y - root.height / 2
    stopTweens(speech)
  }

  point(gesture: GuideAnimaEnum): void {
    const { root, mask, frame, finger } = this.parts
    root.active = mask.node.active = frame.active = finger.active = true
    finger.get(Animation)?.play(GuideAnimaDefine[gesture])
  }

  /** The control may move, and the window change. */
  follow(area: Area, hasVeil: boolean): void {
    const { root, mask, frame, finger, palm, tip } = this.parts
    const { x, y } = root.toLocal(area.center.x, area.center.y)
    const width = area.width + HOLE_MARGIN
    const height = area.height + HOLE_MARGIN
    const [across, upward] = [within(x, width, root.width), within(y, height, root.height)]
    Object.assign(mask, { holeX: across.middle, holeY: upward.middle, holeWidth: across.length, holeHeight: upward.length, alpha: hasVeil ? VEIL : 0 })
    frame.setPosition(across.middle, upward.middle)
    frame.setSize(across.length + FRAME_WIDTH * 2, upward.length + FRAME_WIDTH * 2)
    finger.setPosition(x, y)
    palm.setScale(x + HAND > root.width / 2 ? -1 : 1, y - HAND < -root.height / 2 ? -1 : 1)
    // The former words go straight down, wherever the next ones will stand.
    if (this.areWordsLeaving) return
    const above = y + height / 2 + TIP.distance
    const isCovered = y - height / 2 < TIP.top - root.height / 2 && above < root.height / 2 - TIP.top
    tip.y = isCovered ? above : TIP.y - root.height / 2
  }
}
