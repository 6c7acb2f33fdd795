import { BattleFieldManager } from '../battle/field/BattleFieldManager'
import { Button } from '../engine/Button'
import { stepFrame } from '../engine/frame'
import { liveRoot, type Node, type Point } from '../engine/Node'
import { platform } from '../engine/platform'
import { countTimers } from '../engine/timers'
import { Touch, touchedAt } from '../engine/touch'
import { viewScale, visibleSize, windowSize } from '../engine/view'
import { Label } from '../engine/visuals'
import { AppFacade } from '../framework/AppFacade'
import { GameVars } from '../framework/GameVars'
import { PopOutManager } from '../framework/PopOutManager'
import { UIManager } from '../framework/UIManager'
import { GameNetWork } from '../net/GameNetWork'
import { HeartBeat } from '../net/HeartBeat'
import type { Screen } from '../render/Screen'

const frameTime = 1 / 60

/** What a test in the browser finds on the page as `client`. */
export interface GameAccess {
  UIManager: typeof UIManager
  GameVars: typeof GameVars
  /** How much of the game behind the login has arrived, from 0 to 1. */
  loaded(): number
  /** Opens battles without the hall. */
  battles: BattleFieldManager
  /** What opens by itself after a login. */
  popOut: PopOutManager
  /** The topmost active node of this name or text, or null. */
  find(nameOrText: string): Node | null
  /** Everything that can be read. */
  texts(): string[]
  /** How much is there of what a screen must take with it when it goes. */
  counts(): { nodes: number; timers: number; listeners: number }
  /** Lets some seconds pass and draws what then is to be seen, as soon as its pictures are ready. */
  run(seconds: number): Promise<void>
  /** Lets some seconds pass unseen: drawing takes a machine without a graphics card far longer. */
  skip(seconds: number): void
  /** Lets the time pass that a player needs before a button takes his tap. */
  lookAt(node: string): void
  /** Where the middle of a node lies on the page, or null when there is no such node. */
  placeOf(node: string | Node): { x: number; y: number } | null
  /** The same for a place in the game's world. */
  pageOf(x: number, y: number): { x: number; y: number }
}

export function offerGame(screen: Screen): void {
  const game: GameAccess = {
    UIManager,
    GameVars,
    loaded: () => platform.loaded(),
    battles: BattleFieldManager.GetInstance(),
    popOut: PopOutManager.GetInstance(),
    find(nameOrText) {
      return liveNodes().filter((node) => node.name === nameOrText || node.get(Label)?.text === nameOrText).at(-1) ?? null
    },
    texts: () => liveNodes().flatMap((node) => node.get(Label)?.text || []),
    counts: () => ({ nodes: liveNodes().length, timers: countTimers(), listeners: AppFacade.ins.countMediators() }),
    async run(seconds) {
      game.skip(seconds - frameTime)
      screen.play(frameTime)
      while (screen.isWaiting) {
        await new Promise((done) => setTimeout(done))
        screen.play(frameTime)
      }
    },
    skip(seconds) {
      stayConnected()
      for (let left = Math.round(seconds / frameTime); left > 0; left--) stepFrame(frameTime)
    },
    lookAt(name) {
      for (let node = game.find(name); node && isTooSoon(node.middle); node = game.find(name)) game.skip(frameTime)
    },
    placeOf(meant) {
      const node = typeof meant === 'string' ? game.find(meant) : meant
      if (!node) return null
      const { x, y } = node.middle
      return game.pageOf(x, y)
    },
    pageOf(x, y) {
      const canvas = document.querySelector('#game canvas')!.getBoundingClientRect()
      const scale = viewScale() * (canvas.width / windowSize.width)
      return { x: canvas.x + x * scale, y: canvas.y + (visibleSize.height - y) * scale }
    },
  }
  // On a busy machine a test would see empty places.
  screen.memory.patience = Infinity
  Object.assign(window, { client: game })
}

/** Whether a button would not take a tap at a place yet. */
export function isTooSoon({ x, y }: Point): boolean {
  const nodes = [...touchedAt(x, y)]
  const touch = Object.assign(new Touch(0, x, y), { target: nodes[0] ?? null })
  return nodes.find((node) => node.get(Button))?.get(Button)?.takes(touch) === false
}

/** The server pings in its own time: when a test lets minutes pass at once, the connection would seem dead. */
function stayConnected(): void {
  const heartBeat = HeartBeat.GetInstance()
  const isWatched = heartBeat._nextOutTime > 0 && GameNetWork.GetInstance().checkNetWorkOpen(false)
  if (isWatched) heartBeat.updateServerTime(heartBeat.serverTime)
}

function liveNodes(): Node[] {
  return [...(liveRoot?.walk() ?? [])].filter((node) => node.live)
}
