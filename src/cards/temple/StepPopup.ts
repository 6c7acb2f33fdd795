import { TempleSkillType } from '../../../common/cards/TempleConst'
import type { Layout } from '../../engine/Layout'
import type { Node } from '../../engine/Node'
import type { HoleMask, Label } from '../../engine/visuals'
import { AppFacade } from '../../framework/AppFacade'
import { GameUtils } from '../../framework/GameUtils'
import { UIBase } from '../../framework/UIBase'
import { TempleNotification } from '../TempleNotification'
import { textsOfStep } from './stepTexts'
import type { TempleStepData } from './TempleListItem'

/** Heights above the middle of the screen, and letters of a name. */
const TOP_LIMIT = 570
const LONG_NAME = 8
/** Height of the half, and of what lies between it and the popup. */
const HALF = 124
const TAIL = 24
/** Width of the light around the half, and again of its soft edge. */
const LIGHT = 10
const NAME_SIZES = { long: 26, short: 30 } as const

/** Stands above the half of a step that was tapped. */
export class StepPopup extends UIBase<TempleStepData> {
  nameTxt!: Label
  descTxt!: Label
  /** Skills act only when a fight has offered them; bonuses always do. */
  useNode!: Node
  rootNode!: Node
  /** Everything in the popup, which is as high as that. */
  content!: Layout
  /** Dims everything but the half. */
  shade!: HoleMask
  /** Points at the half. */
  tail!: Node

  override onShow(data?: TempleStepData): void {
    if (!data) return
    const { name, desc } = textsOfStep(data.skillType, data.config)
    this.nameTxt.text = name
    this.nameTxt.size = GameUtils.GetByteLength(name) > LONG_NAME ? NAME_SIZES.long : NAME_SIZES.short
    this.descTxt.text = desc
    this.useNode.active = data.skillType === TempleSkillType.Skill
    this.showStep(data)
    this.rootNode.opacity = 0
    // The texts have their place in the next frame.
    this.scheduleOnce(() => this.place(data), 0)
  }

  /** What only one of the popups tells. */
  protected showStep(_data: TempleStepData): void {}

  private place({ worldPosition, idx, skillType }: TempleStepData): void {
    const { rootNode: body, content, node } = this
    content.arrange()
    body.height = content.node.height
    const place = node.toLocal(worldPosition.x, worldPosition.y)
    const lowest = TOP_LIMIT - body.height
    const y = Math.min(place.y, lowest)
    if (y < place.y) {
      AppFacade.ins.sendNotification(TempleNotification.ON_TEMPLE_LIST_SCROLL, { desWorldY: node.toWorld(0, y - HALF / 2).y, idx })
    }
    const side = Math.max(0, (node.width - body.width) / 2)
    body.setPosition(Math.max(-side, Math.min(place.x, side)), y + TAIL + body.height / 2)
    this.tail.setPosition(place.x - body.x, -body.height / 2 + 10 - TAIL / 2)
    const size = HALF + 2 * LIGHT
    const round = skillType === TempleSkillType.Skill ? size / 2 : 28 + LIGHT
    Object.assign(this.shade, { holeX: place.x, holeY: y - HALF / 2, holeWidth: size, holeHeight: size, round, feather: LIGHT })
    body.opacity = 255
  }
}
