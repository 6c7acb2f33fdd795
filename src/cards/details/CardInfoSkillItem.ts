import { BattleConfig } from '../../../common/battle/BattleConst'
import { DBData } from '../../../common/DBData'
import type { CardConfig } from '../../../common/inventory/CardRules'
import { skillLevelOf, skillQualityOf } from '../../../common/inventory/SkillRules'
import type { Label, Sprite } from '../../engine/visuals'
import { AppFacade } from '../../framework/AppFacade'
import { CCHelper } from '../../framework/CCHelper'
import { ListViewItem } from '../../framework/lists/ListViewItem'
import { CardNotification } from '../../inventory/CardNotification'

/** A line of skills that a card learns as it grows. */
export interface CardSkill {
  /** The line's study id. */
  readonly id: number
  readonly cardConfig: CardConfig
}

/** One skill of a card: grey until its level unlocks it. */
export class CardInfoSkillItem extends ListViewItem<CardSkill> {
  icon!: Sprite
  qualityGround!: Sprite
  levelTxt!: Label
  /** By the quality of the skill. */
  readonly qualitySFList = ['ui/offer_green', 'ui/offer_blue', 'ui/offer_purple'] as const

  override initView({ id, cardConfig }: CardSkill): void {
    const level = skillLevelOf(id, cardConfig.level)
    this.levelTxt.text = level > 0 ? `Lv${level}` : '未解锁'
    const icon = DBData.getSkillStudyConfig().get(id)?.icon
    if (icon) CCHelper.LoadSpriteFrame(this.icon, BattleConfig.SkillIconRootPath + icon)
    this.qualityGround.frame = this.qualitySFList[(skillQualityOf(id, Math.max(level, 1)) ?? 1) - 1] ?? this.qualitySFList[0]
    this.icon.gray = this.qualityGround.gray = level === 0
  }

  onClickItem(): void {
    AppFacade.ins.sendNotification(CardNotification.ON_CLICK_CARD_INFO_SKILL_ITEM, { id: this._data.id, position: this.qualityGround.node.toWorld() })
  }
}
