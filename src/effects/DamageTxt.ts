import { RoleSpecialAttackType, RoleStateEnum } from '../../common/battle/FighterConst'
import { DBData } from '../../common/DBData'
import { Component } from '../engine/Component'
import type { Node } from '../engine/Node'
import type { Label } from '../engine/visuals'

/** What a damage number says. */
export interface DamageInfo {
  readonly damage: number
  /** The attacker's element; 0 for none. */
  readonly attackType?: number
  readonly isCrit?: boolean
  /** Set when a buff has dealt the damage. */
  readonly buffTypeId?: number
}

interface Look {
  font: string
  size: number
  spacing: number
}

/** Of the whole number: a critical hit stands out from all others. */
const scales = { plain: 1.5, crit: 1.8 } as const

const { Fire, Water, Soil, Poison, Dark } = RoleSpecialAttackType
const elementFonts: Readonly<Record<number, string>> = { [Fire]: 'fire', [Water]: 'water', [Soil]: 'soil', [Poison]: 'poison', [Dark]: 'dark' }

/** The number over a monster that has been hit. */
export class DamageTxt extends Component {
  damageTxt!: Label
  critIconNode!: Node
  bleedIconNode!: Node
  poisoningIconNode!: Node
  burnIconNode!: Node

  initView(): void {
    for (const icon of [this.critIconNode, this.bleedIconNode, this.poisoningIconNode, this.burnIconNode]) icon.active = false
  }

  init(hit: DamageInfo): void {
    this.initView()
    const { font, size, spacing } = this.chooseLook(hit)
    this.node.scale = font === 'crit' ? scales.crit : scales.plain
    Object.assign(this.damageTxt, { font, size, spacing })
    this.damageTxt.text = String(hit.damage)
  }

  /** Shows the icon that belongs to the hit. */
  private chooseLook({ attackType = 0, isCrit, buffTypeId }: DamageInfo): Look {
    const element = { font: attackType ? elementFonts[attackType] ?? 'light' : 'text', size: 22, spacing: -4 }
    const state = buffTypeId ? DBData.getBuffTypeConfig().get(buffTypeId)?.state : undefined
    if (state === RoleStateEnum.Burn) return this.smallLook('burn', this.burnIconNode)
    if (state === RoleStateEnum.Poisoning) return this.smallLook('poisoning', this.poisoningIconNode)
    if (state === RoleStateEnum.Bleed) return this.smallLook('bleed', this.bleedIconNode)
    if (!isCrit || buffTypeId) return element
    this.critIconNode.active = true
    return { ...element, font: 'crit' }
  }

  private smallLook(font: string, icon: Node): Look {
    icon.active = true
    return { font, size: 12, spacing: -3 }
  }
}
