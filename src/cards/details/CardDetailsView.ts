import { RoleProperties } from '../../../common/battle/FighterConst'
import { DBData } from '../../../common/DBData'
import {
  AttackPropStaticConfig,
  CardInfoPropIcon,
  CardType,
  QualityStaticConfig,
} from '../../../common/inventory/CardConst'
import type { CardConfig } from '../../../common/inventory/CardRules'
import { describeSkill, skillIdOf } from '../../../common/inventory/SkillRules'
import { Component } from '../../engine/Component'
import type { Node } from '../../engine/Node'
import type { Label, Sprite } from '../../engine/visuals'
import { CCHelper } from '../../framework/CCHelper'
import type { ListView } from '../../framework/lists/ListView'
import { Card } from '../../inventory/Card'
import { FaceSlot } from '../../inventory/faces/FaceSlot'
import { type CardProp, growingProps } from './CardInfoPropItem'
import type { CardSkill } from './CardInfoSkillItem'
import type { PropsListView } from './PropsListView'

/** The lines are no higher than this, and lower when there are many. */
const LINE_HEIGHT = 72
/** How much higher than a number a sentence is. */
const SENTENCE = 1.25
/** The place of the lines. Without skills below them they get more of it, and are larger. */
const PROPS = { top: 59, height: 302, moreHeight: 94, padding: 8, zoom: 1.4 } as const

/** All that there is to know about a card. Subclasses may tell other properties. */
export class CardDetailsView extends Component {
  cardQualityDescIcon!: Sprite
  /** The card's face comes below it, a role's or a hero's for the whole life of the view. */
  cardRootNode!: Node
  attackPropIcon!: Sprite
  attackPropTxt!: Label
  cardDescTxt!: Label
  propsListView!: PropsListView
  /** Around the lines. */
  propsNode!: Node
  skillListView!: ListView<CardSkill>
  private readonly face = new FaceSlot()

  init(config: CardConfig): void {
    this.showCardQualityDesc(config)
    this.face.show(this.cardRootNode, config)
    this.showAttackProp(config)
    this.showCardDesc(config)
    this.showCardPropsListView(config)
    this.showSkillListView(config)
  }

  showCardQualityDesc({ quality }: CardConfig): void {
    CCHelper.LoadSpriteFrame(this.cardQualityDescIcon, QualityStaticConfig[quality]?.qualityDescImgPath ?? '')
  }

  /** The figure is happy about its new level. */
  cheer(): void {
    this.face.cheer()
  }

  showAttackProp({ props }: CardConfig): void {
    const element = AttackPropStaticConfig[props.get(RoleProperties.special_attack) ?? 0]
    if (!element) return
    CCHelper.LoadSpriteFrame(this.attackPropIcon, element.iconPath)
    this.attackPropTxt.text = `${element.txt}属性`
  }

  showCardDesc({ desc = '' }: CardConfig): void {
    this.cardDescTxt.text = `        ${desc}`
  }

  showCardPropsListView(config: CardConfig): void {
    const lines = this.getShowPropsList(config)
    const hasSkills = skillLinesOf(config).length > 0
    const height = PROPS.height + (hasSkills ? 0 : PROPS.moreHeight)
    this.propsNode.height = height
    this.propsNode.y = PROPS.top - height / 2
    const shares = lines.map(({ sentence }) => (sentence ? SENTENCE : 1))
    const lineHeight = Math.min(LINE_HEIGHT, (height - 2 * PROPS.padding) / shares.reduce((sum, share) => sum + share, 0))
    this.propsListView.setDataList(lines.map((line, index) => ({ ...line, height: lineHeight * shares[index] })))
    const { node } = this.propsListView
    node.scale = hasSkills ? 1 : PROPS.zoom
    // The lines begin at the same edge in every size.
    node.x = ((node.scale - 1) * this.propsNode.width) / 2.2
  }

  showSkillListView(cardConfig: CardConfig): void {
    const orderOf = (id: number) => DBData.getSkillStudyConfig().get(id)?.order ?? 0
    const lines = skillLinesOf(cardConfig).sort((a, b) => orderOf(a) - orderOf(b))
    this.skillListView.setDataList(lines.map((id) => ({ id, cardConfig })))
  }

  getShowPropsList(config: CardConfig): CardProp[] {
    const lines: CardProp[] = growingProps(config, Card.GetCardNextLevelConfig(config))
    if (config.type === CardType.Role) lines.push({ name: '攻击类型', icon: CardInfoPropIcon.attackRange, value: config.attack_range ?? '' })
    return [...lines, ...(config.show_skill_list ?? []).map(describeShownSkill)]
  }
}

function skillLinesOf({ skill_list = [], passive_skill_list = [], type }: CardConfig): number[] {
  return type === CardType.Hero ? [...skill_list, ...passive_skill_list] : [...skill_list]
}

/** What a role can do from the start: a number where that says it, otherwise the whole text. */
function describeShownSkill(studyId: number): CardProp {
  const skillId = skillIdOf(studyId, 1)
  const name = DBData.getAllSkillTypeConfig().get(skillId)?.name || ''
  const { text: sentence, value } = describeSkill(skillId)
  return { name: name.replace(/%$/, ''), icon: CardInfoPropIcon.passiveSkill, value: value || sentence, sentence }
}
