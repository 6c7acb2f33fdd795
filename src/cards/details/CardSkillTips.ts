import { DBData } from '../../../common/DBData'
import type { CardConfig } from '../../../common/inventory/CardRules'
import { describeSkill, skillIdOf, skillLevelOf, skillUnlockLevel } from '../../../common/inventory/SkillRules'
import { Component } from '../../engine/Component'
import { tellChange } from '../../engine/lastChange'
import type { Layout } from '../../engine/Layout'
import type { Node, Point } from '../../engine/Node'
import { tween } from '../../engine/tween'
import type { Label } from '../../engine/visuals'

/** Half the width that every window shows. */
const SCREEN_EDGE = 360
/** From the middle of a skill to the near corner of the bubble. */
const REACH = 40

/** A bubble over a whole popup that tells what a card's skill does, now and at its next level. */
export class CardSkillTips extends Component {
  /** The bubble; its tail is at its lower left corner. */
  tipsNode!: Node
  /** The texts; they read the right way round also in a mirrored bubble. */
  tipsContentNode!: Node
  tipsLayout!: Layout
  skillNameTxt!: Label
  unlockLevelTxt!: Label
  skillDescTxt!: Label
  nextLevelDescTxt!: Label

  /** Tells of a line of skills beside a world position. */
  init(studyId: number, position: Point, config: CardConfig): void {
    this.node.active = true
    const level = skillLevelOf(studyId, config.level)
    this.skillNameTxt.text = DBData.getAllSkillTypeConfig().get(skillIdOf(studyId, level || 1))?.name || ''
    this.skillDescTxt.text = describeLevel(studyId, level || 1)
    this.unlockLevelTxt.node.active = level === 0
    this.unlockLevelTxt.text = `${skillUnlockLevel(studyId, 1)}级解锁`
    this.showNextLevel(studyId, level)
    this.placeBubble(position)
  }

  onClickCloseTips(): void {
    this.node.active = false
    tellChange()
  }

  private showNextLevel(studyId: number, level: number): void {
    const hasNext = level > 0 && DBData.getAllSkillTypeConfig().has(skillIdOf(studyId, level + 1))
    this.nextLevelDescTxt.node.active = hasNext
    if (!hasNext) return
    const unlock = skillUnlockLevel(studyId, level + 1)
    this.nextLevelDescTxt.text = `${describeLevel(studyId, level + 1)}<color=#ff0000>(${unlock}级解锁)</color>`
  }

  /** To the right of the skill, or mirrored to its left where there is no room. */
  private placeBubble(position: Point): void {
    const { tipsNode: bubble } = this
    this.tipsLayout.arrange()
    bubble.height = this.tipsContentNode.height
    const { x, y } = this.node.toLocal(position.x, position.y)
    const direction = x - REACH + bubble.width >= SCREEN_EDGE ? -1 : 1
    bubble.setPosition(x - REACH * direction, y + REACH)
    this.tipsContentNode.scaleX = direction
    bubble.setScale(0.6 * direction, 0.6)
    tween(bubble, { to: { scaleX: direction, scaleY: 1 }, time: 0.16, ease: 'backOut' })
  }
}

function describeLevel(studyId: number, level: number): string {
  return `${level}级：${describeSkill(skillIdOf(studyId, level)).text}`
}
