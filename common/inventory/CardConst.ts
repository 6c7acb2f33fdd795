/** The kinds of fighters: the `type` of their type rows and the first digit of a fight type id. */
export const CardType = { Role: 1, Monster: 2, Hero: 3 } as const
export type CardType = (typeof CardType)[keyof typeof CardType]

/** The type id of a group's fighter. */
export function cardTypeId(type: CardType, group: number): number {
  return 10_000_000 * type + group
}

export const CardTypeIdLimit = {
  RoleTypeIdMin: 10000000,
  RoleTypeIdMax: 19999999,
  MonsterTypeIdMin: 20000000,
  MonsterTypeIdMax: 29999999,
  HeroTypeIdMin: 30000000,
  HeroTypeIdMax: 39999999,
} as const

/** Where the pictures of cards and of their values lie. */
export const CardImagePath = 'RawAssets/UI/Module/CardUI/Image/'

/** Before its quality it names the icon of a chip that has no element. */
export const ChipIconPath = 'icon_item_fragment_'

export interface AttackPropStatic {
  /** The badge on card faces. */
  readonly iconPath: string
  /** Before the quality of a chip of this element it names the chip's icon. */
  readonly chipIconPath: string
  readonly txt: string
}

/** How each element is shown, by `RoleSpecialAttackType`. */
export const AttackPropStaticConfig: Readonly<Record<number, AttackPropStatic>> = {
  1: attackProp('Fire', '火'),
  2: attackProp('Water', '水'),
  3: attackProp('Soil', '土'),
  4: attackProp('Poison', '毒'),
  5: attackProp('Dark', '阴'),
  6: attackProp('Light', '阳'),
}

function attackProp(name: string, txt: string): AttackPropStatic {
  return {
    iconPath: `${CardImagePath}Icon_Attack_Prop_${name}`,
    chipIconPath: `${ChipIconPath}${name.toLowerCase()}_`,
    txt,
  }
}

export interface QualityStatic {
  /** Which of the six backgrounds it has, from 1. */
  readonly background: number
  /** The backgrounds of a small card, a role's face and a hero's face. */
  readonly avatarImgPath: string
  readonly roleQualityImgPath: string
  readonly heroQualityImgPath: string
  readonly qualityDescImgPath: string
  readonly isShowRoleQualityFrame: boolean
  readonly isShowHeroQualityFrame: boolean
  readonly qualityStarNum: number
  readonly name: string
  readonly color: string
}

/** How each card quality is shown, by `RoleQuality`: a plus is a frame, a step above 传说 a star. */
export const QualityStaticConfig: Readonly<Record<number, QualityStatic>> = {
  1: quality(1, 1, '普通', '#76ca6d'),
  2: quality(2, 2, '稀有', '#5ad3ff'),
  3: quality(3, 2, '稀有+', '#5ad3ff'),
  4: quality(4, 3, '精英', '#c661e7'),
  5: quality(5, 3, '精英+', '#c661e7'),
  6: quality(6, 4, '史诗', '#efbc33'),
  7: quality(7, 4, '史诗+', '#efbc33'),
  8: quality(8, 5, '神话', '#ea5c5c'),
  9: quality(9, 5, '神话+', '#ea5c5c'),
  10: quality(10, 6, '传说', '#FFFFFF'),
  11: quality(11, 6, '传说+1', '#FFFFFF', 1),
  12: quality(12, 6, '传说+2', '#FFFFFF', 2),
  13: quality(13, 6, '传说+3', '#FFFFFF', 3),
  14: quality(14, 6, '传说+4', '#FFFFFF', 4),
  15: quality(15, 6, '传说+5', '#FFFFFF', 5),
}

function quality(label: number, background: number, name: string, color: string, stars = 0): QualityStatic {
  const isPlus = name.endsWith('+')
  return {
    background,
    avatarImgPath: `${CardImagePath}Img_Card_Avatar_D_${background}`,
    roleQualityImgPath: `${CardImagePath}Img_Role_D_${background}`,
    heroQualityImgPath: `${CardImagePath}Img_Hero_D_${background}`,
    qualityDescImgPath: `${CardImagePath}Img_Quality_Desc_${label}`,
    isShowRoleQualityFrame: isPlus,
    isShowHeroQualityFrame: isPlus,
    qualityStarNum: stars,
    name,
    color,
  }
}

/** The icons of the property lines in a card's details. */
export const CardInfoPropIcon = {
  attack: `${CardImagePath}img_attack`,
  attackSpeed: `${CardImagePath}img_attack_speed`,
  attackRange: `${CardImagePath}img_attack_range`,
  levelLimit: `${CardImagePath}img_level_limit`,
  passiveSkill: `${CardImagePath}img_passive_skill`,
} as const

export const RoleCardPrefabPath = 'RawAssets/UI/Module/CardUI/Prefab/RoleCard'
export const HeroCardPrefabPath = 'RawAssets/UI/Module/CardUI/Prefab/HeroCard'
export const CardAvatarRewardItemPath = 'RawAssets/UI/Module/CardUI/Prefab/CardAvatarRewardItem'

/** The placeholders of skill descriptions, of the first buff (B1), the first effects (E1, E2) and the next bullet hit. */
export const CardSkillDescValueWord = {
  B1T1: '{B1T1}',
  B1T2: '{B1T2}',
  B1D: '{B1D}',
  B1P1: '{B1P1}',
  B1P2: '{B1P2}',
  B1P3: '{B1P3}',
  E1SW: '{E1SW}',
  E1SD: '{E1SD}',
  E1BT1: '{E1BT1}',
  E1BD: '{E1BD}',
  E1BP1: '{E1BP1}',
  E1BP2: '{E1BP2}',
  E1BP3: '{E1BP3}',
  E1AP: '{E1AP}',
  E2AP: '{E2AP}',
  BDM: '{BDM}',
} as const

/** Why an award with cards cannot be taken. */
export const CARD_BAG_FULL = '卡牌容量达到上限，请先进行分解'
/** What a buyer is told whose cards find no room. */
export const CARDS_COME_BY_MAIL = '卡牌容量达到上限，卡牌已放入邮箱，请清理卡牌后前往邮件领取。'
