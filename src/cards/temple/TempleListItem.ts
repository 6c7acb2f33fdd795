/*
 * Shows one step of the ladder and opens a popup when one of its halves is tapped. The list calls
 * initView with a step's data; it sets badge and dots from the player level, then runs showHalf
 * once for each track, which asks TempleData what is learnt, open or awaited. A tap asks
 * TempleData again and passes the step on as TempleStepData.
 */
import { BattleConfig } from '../../../common/battle/BattleConst'
import type { HeroGrowRow } from '../../../common/cards/HeroGrowConfig'
import { TempleSkillGrayIconPath, TempleSkillStaticConfig, TempleSkillType } from '../../../common/cards/TempleConst'
import { DBData } from '../../../common/DBData'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { services } from '../../framework/services'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { TempleData, type TempleNode } from '../TempleData'
import { lookOfSkill } from './stepTexts'

const { Prop, Skill } = TempleSkillType

/** What a tapped half of a step hands to its popup. */
export interface TempleStepData {
  /**
   * Middle of the half's upper edge, in world coordinates; the popup converts it to its own.
   */
  readonly worldPosition: { readonly x: number; readonly y: number }
  readonly skillType: TempleSkillType
  readonly config: HeroGrowRow
  /** The step's place on the ladder. */
  readonly idx: number
}

/** One half of a step: what a track teaches there. */
export interface StepHalf {
  node: Node
  ground: Sprite
  icon: Sprite
  redPoint: Node
  /** Shines behind what can be learnt now. */
  shine: Node
  /** Turns while the server is asked. */
  waitNode: Node
}

/** One step of the ladder: the player level between a bonus for all and a skill for the hero. */
export class TempleListItem extends ListViewItem<TempleNode> {
  levelTxt!: Label
  levelIcon!: Sprite
  /**
   * In this pair and the two below, index 0 is the look before the player gets there and index 1
   * the look after.
   */
  levelSpriteFrameList: readonly [string, string] = ['', '']
  propBgSpriteFrameList: readonly [string, string] = ['', '']
  pointSpriteFrameList: readonly [string, string] = ['', '']
  /**
   * Both start empty and are filled by refs while the row is built. Those refs hold these very
   * objects, so they must not be replaced.
   */
  readonly prop = {} as StepHalf
  readonly skill = {} as StepHalf
  /** Two dots on the way up, then two on the way down. */
  pointSpriteList: Sprite[] = []

  override initView({ config, nextLevel, preLevel }: TempleNode): void {
    const playerLevel = services.playerLevel()
    const { player_level: level } = config
    const isReached = playerLevel >= level
    this.levelTxt.text = String(level)
    this.levelIcon.frame = this.levelSpriteFrameList[isReached ? 1 : 0]
    this.pointSpriteList.forEach((point, index) => {
      const isUp = index < 2
      // A neighbouring level of 0 means that there is no step on that side, so the dots leading
      // there are hidden.
      point.node.active = (isUp ? nextLevel : preLevel) > 0
      // The upper dots light up with the next step's level, the lower ones with this step's own.
      // On a step for level 5 with the next at 8, a player of level 6 sees the badge and lower
      // dots lit and the upper dots dark.
      point.frame = this.pointSpriteFrameList[(isUp ? playerLevel >= nextLevel : isReached) ? 1 : 0]
    })
    this.showHalf(Prop, this.prop, config)
    this.showHalf(Skill, this.skill, config)
  }

  private showHalf(track: TempleSkillType, half: StepHalf, config: HeroGrowRow): void {
    const temple = TempleData.GetInstance()
    const isLearnt = temple.getSkillLevel(track) >= config.player_level
    // Compares row objects, not levels, so it holds only while both come from the same table rows.
    const isOpen = temple.getOpenStep(track) === config
    half.node.active = Boolean(track === Prop ? config.prop_add_id : config.skill_base_id)
    half.waitNode.active = isOpen && temple.checkIsWaiting(track)
    // Reads the wait state set just above, so the order matters: a step that waits for its answer
    // shows neither dot nor shine.
    half.redPoint.active = isOpen && !half.waitNode.active && temple.checkCanLearn(track)
    half.shine.active = half.redPoint.active
    if (track === Prop) this.showProp(half, config, isLearnt)
    else this.showSkill(half, config, isLearnt)
    // Colour is kept for what is learnt and for what can be learnt now.
    half.icon.gray = !isLearnt && !half.redPoint.active
  }

  private showProp(half: StepHalf, { prop_add_id }: HeroGrowRow, isLearnt: boolean): void {
    half.ground.frame = this.propBgSpriteFrameList[isLearnt ? 1 : 0]
    half.icon.frame = BattleConfig.SkillIconRootPath + (DBData.GetHeroGrowPropAddConfig(prop_add_id)?.icon ?? '')
  }

  private showSkill(half: StepHalf, config: HeroGrowRow, isLearnt: boolean): void {
    const { picture, quality } = lookOfSkill(config)
    // An unlearnt skill and a quality without an entry both end at the gray ground.
    half.ground.frame = (isLearnt && TempleSkillStaticConfig[quality]?.skillIconPath) || TempleSkillGrayIconPath
    half.icon.frame = picture
  }

  onClickProp(): void {
    this.openPopup(Prop, this.prop)
  }

  onClickSkill(): void {
    this.openPopup(Skill, this.skill)
  }

  /** What can be learnt now is offered; everything else is explained. */
  private openPopup(skillType: TempleSkillType, { node }: StepHalf): void {
    const temple = TempleData.GetInstance()
    const { config } = this._data
    const isOpen = temple.getOpenStep(skillType) === config
    // The open step is offered even without a red dot, as long as no answer is awaited.
    const screen = isOpen && !temple.checkIsWaiting(skillType) ? ModuleDefine.TempleUpdateUI : ModuleDefine.TempleSkillTipsUI
    // For a half 124 high this is 62 above its middle; StepPopup takes the same 62 off again to
    // centre its light.
    UIManager.open(screen, UIContainerType.popUIType, { worldPosition: node.toWorld(0, node.height / 2), skillType, config, idx: this.index })
  }
}
