import { RoleSpecialAttackType, RoleStateEnum } from '../../common/battle/FighterConst'
import { DBData } from '../../common/DBData'
import { Component } from '../engine/Component'
import type { Node } from '../engine/Node'
import type { Label } from '../engine/visuals'

/** Where the number with its signs is found. */
export const DamageEffectPrefabPath = 'RawAssets/UI/Module/BattleUI/Prefab/Damage/DamageEffect'

/** What a damage number says. */
export interface DamageInfo {
  readonly damage: number
  /** The attacker's element; 0 for none. */
  readonly attackType?: number
  readonly isCrit?: boolean
  /** Set when a buff has dealt the damage. */
  readonly buffTypeId?: number
}

type Icon = 'crit' | 'bleed' | 'poisoning' | 'burn'

interface Look {
  font: string
  size: number
  spacing: number
  icon: Icon | null
  /** Of the whole number. */
  scale: number
}

const { Fire, Water, Soil, Poison, Dark } = RoleSpecialAttackType
const elementFonts: Readonly<Record<number, string>> = { [Fire]: 'fire', [Water]: 'water', [Soil]: 'soil', [Poison]: 'poison', [Dark]: 'dark' }

const { Burn, Poisoning, Bleed } = RoleStateEnum
const stateIcons: Readonly<Record<number, Icon>> = { [Burn]: 'burn', [Poisoning]: 'poisoning', [Bleed]: 'bleed' }

const PLAIN_SCALE = 1.5
/** A critical hit stands out from all others. */
const CRIT_SCALE = 1.8

/** Numbers of more digits become smaller instead of wider, down to what can still be read. */
const FULL_DIGITS = 5
const LEAST_SHARE = 0.62

/** Of the digits themselves, as shares of their size. */
const DIGIT_WIDTH = 2 / 3
const DIGIT_HEIGHT = 0.78

export const iconSizes: Readonly<Record<Icon, number>> = { crit: 22, bleed: 13, poisoning: 13, burn: 13 }

function lookOf({ damage, attackType = 0, isCrit, buffTypeId }: DamageInfo): Look {
  const state = buffTypeId ? DBData.getBuffTypeConfig().get(buffTypeId)?.state : undefined
  const stateIcon = stateIcons[state ?? 0]
  if (stateIcon) return { font: stateIcon, size: 12, spacing: -3, icon: stateIcon, scale: PLAIN_SCALE }
  const share = Math.max(LEAST_SHARE, Math.min(1, FULL_DIGITS / String(damage).length))
  const plain = { size: 22, spacing: -4, icon: null, scale: PLAIN_SCALE * share }
  if (isCrit && !buffTypeId) return { ...plain, font: 'crit', icon: 'crit', scale: CRIT_SCALE * share }
  return { ...plain, font: attackType ? elementFonts[attackType] ?? 'light' : 'text' }
}

/** How much room a number takes, before it is drawn. */
export function numberSize(hit: DamageInfo): { width: number; height: number } {
  const { size, spacing, icon, scale } = lookOf(hit)
  const digits = String(hit.damage).length * (size * DIGIT_WIDTH + spacing)
  return { width: (digits + (icon ? iconSizes[icon] : 0)) * scale, height: size * DIGIT_HEIGHT * scale }
}

/** The number over a monster that has been hit. */
export class DamageTxt extends Component {
  damageTxt!: Label
  critIconNode!: Node
  bleedIconNode!: Node
  poisoningIconNode!: Node
  burnIconNode!: Node

  private get icons(): Record<Icon, Node> {
    return { crit: this.critIconNode, bleed: this.bleedIconNode, poisoning: this.poisoningIconNode, burn: this.burnIconNode }
  }

  initView(): void {
    for (const icon of Object.values(this.icons)) icon.active = false
  }

  init(hit: DamageInfo): void {
    this.initView()
    const { font, size, spacing, icon, scale } = lookOf(hit)
    if (icon) this.icons[icon].active = true
    this.node.scale = scale
    Object.assign(this.damageTxt, { font, size, spacing })
    this.damageTxt.text = String(hit.damage)
  }
}
