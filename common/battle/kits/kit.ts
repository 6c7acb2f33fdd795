import type { SkillBox } from '../combatRows'
import { RoleProperties, RoleStateEnum } from '../FighterConst'
import {
  CloneRolePositionType,
  PassiveSkillBulletHitEffectType,
  PassiveSkillCenterPointType,
  PassiveSkillEffectType,
  PassiveSkillFireBulletPositionType,
  PassiveSkillTargetEnum,
  PassiveSkillTriggerId,
} from '../PassiveSkillConst'
import { When } from './when'

/** A value at the first and at the second level of a skill. */
export type Pair = readonly [first: number, second: number]

/** What one pick adds to another skill of the role. */
export interface Growth {
  /** The number of the skill that grows. */
  readonly skill: number
  /** Percentage points of its chance. */
  readonly chance?: Pair
  /** Percent of its direct damage. */
  readonly damage?: Pair
  readonly radius?: Pair
  /** Seconds of its buff. */
  readonly time?: Pair
  /** Percent of its buff's damage. */
  readonly buffDamage?: Pair
  /** Percentage points of its buff's properties. */
  readonly buffProps?: { readonly [property: number]: Pair }
  /** Grows every buff of the skill, or of the skill before it when it has none. */
  readonly allBuffs?: boolean
  /** Leaves the skill's buff alone. */
  readonly noBuff?: boolean
  /** Takes its number after all others, and grows the first level of the skill only. */
  readonly late?: boolean
}

export interface Effect {
  readonly type: PassiveSkillEffectType
  /** A property, a place, or nothing; the bullets are filled in from the role. */
  readonly key?: number
  readonly value: Pair
  /** A visual effect. */
  readonly picture?: number
  readonly growth?: Growth
  /** Takes its number after all others. */
  readonly late?: boolean
}

/** `same_type`, `same_fight_level`, `same_role_group`, `same_role` and `is_add_layer` of a buff. */
export type Stacking = readonly [number, number, number, number, number]

/** How buffs of one stacking group meet on one bearer. */
export const Stack = {
  /** Refused while another is there. */
  refuse: [0, 0, 0, 0, 0],
  /** Renewed by the same role, refused to others. */
  renew: [0, 0, 0, 1, 0],
  replace: [1, 0, 0, 0, 0],
  replaceOwn: [1, 0, 0, 1, 0],
  replaceKind: [1, 0, 1, 1, 0],
  replaceLevel: [1, 1, 1, 1, 0],
  layer: [0, 0, 0, 0, 1],
  layerAll: [1, 1, 1, 1, 1],
} as const satisfies Record<string, Stacking>

export interface Buff {
  readonly state: RoleStateEnum
  readonly stack: Stacking
  /** Percent of a plain hit: each second for a lasting hurt, at once otherwise. */
  readonly damage?: number
  readonly interval?: number
  /** Seconds; short when absent. */
  readonly time?: number
  readonly attack?: number
  readonly moveSpeed?: number
  readonly attackSpeed?: number
  /** A visual effect on the bearer. */
  readonly mark?: number
  /** The stacking group when it shares one; otherwise the next free one. */
  readonly group?: number
  /** The second level stacks apart from the first. */
  readonly apart?: boolean
  /** The second level is not stronger. */
  readonly steady?: boolean
}

/** When a skill acts, on whom and how. */
export interface Rule {
  readonly trigger: PassiveSkillTriggerId
  readonly when: readonly number[]
  readonly target: PassiveSkillTargetEnum
  /** Percent; always when absent. */
  readonly chance?: number
  /** Direct damage in percent of a plain hit. */
  readonly damage?: number
  /** Acts on all targets within this area. */
  readonly area?: SkillBox
  /** How far from its start the special bullet of the skill flies. */
  readonly flight?: SkillBox
  readonly buffs?: readonly Buff[]
  readonly effects?: readonly Effect[]
  /** A visual effect at each release. */
  readonly show?: number
  /** The number of the skill that must be picked first, where it is not the one that grows. */
  readonly after?: number
  /** What the second level does otherwise; its buffs come on top. */
  readonly second?: {
    readonly when?: readonly number[]
    readonly chance?: number
    readonly damage?: number
    readonly effects?: readonly Effect[]
    readonly buffs?: readonly Buff[]
    readonly desc?: string
    /** What its text adds to that of the first level. */
    readonly more?: string
    /** Makes the role itself stronger. */
    readonly isKeener?: boolean
  }
}

export interface Skill extends Rule {
  /** The last digits of the skill's id. */
  readonly no: number
  /** Its place among the role's skills: 1 to 7 are picked in battle, 8 on are innate. */
  readonly order: number
  readonly name: string
  readonly desc: string | 0
}

export interface Kit {
  readonly group: number
  readonly skills: readonly Skill[]
}

const Type = PassiveSkillEffectType
const Target = PassiveSkillTargetEnum
const State = RoleStateEnum

type Options = Partial<Rule>

export function kit(group: number, ...skills: Skill[]): Kit {
  return { group, skills }
}

/**
 * A skill that the role may pick in battle, if `RoleTypeConfig` lists its order. In its text, $chance and $damage stand for
 * the skill's own numbers.
 */
export function pick(no: number, order: number, name: string, desc: string, rule: Rule): Skill {
  return { no, order, name, desc, ...rule }
}

/** A skill that the role always has. A card shows the value of its text alone, beside the name: the name tells its measure. */
export function innate(no: number, name: string, desc: string, rule: Rule): Skill {
  return { no, order: no, name, desc, ...rule }
}

/** Acts once, when the skill is learned. */
export function learn(...effects: Effect[]): Rule {
  return { trigger: PassiveSkillTriggerId.Study_Kill, when: [When.learned], target: Target.Self, effects }
}

/** Makes another skill stronger. */
export function grow(skill: number, growth: Omit<Growth, 'skill'>, options: Options = {}): Rule {
  return { ...learn({ type: Type.Skill_Grow, value: [0, 0], growth: { skill, ...growth } }), ...options }
}

/** For what is learned once and cannot get better: the second level makes the role itself stronger. */
export const keener: Options = { second: { isKeener: true, more: '，攻击力和攻击速度提高{E2AP}%' } }

/** For bullets that cannot hurt more: the second level also hurts the one that is hit. */
export const harderBlow: Options = { second: { damage: 20, more: '，命中的多受到20%' } }

/** Acts on the monster that is hit. */
export function onHit(options: Options): Rule {
  return { trigger: PassiveSkillTriggerId.Hit, when: [When.hit], target: Target.Monster, ...options }
}

/** Puts buffs on the monster that is hit. */
export function inflict(buff: Buff, options: Options = {}): Rule {
  return onHit({ buffs: [buff], ...options })
}

/** Makes the hit under way stronger. */
export function power(percent: number, options: Options = {}): Rule {
  return onHit({ target: Target.Self, effects: [harder(percent)], ...options })
}

/** Hurts every monster around the one that is hit. */
export function burst(radius: number, damage: number, options: Options = {}): Rule {
  return onHit({ area: around(radius), damage, effects: [explosion], ...options })
}

/** Each hit sets free a special bullet where it struck. */
export function splinter(bullet: number, options: Options = {}): Rule {
  return onHit({ effects: [special(PassiveSkillFireBulletPositionType.Hit_Position, bullet)], ...options })
}

/** The role fires a special bullet besides its own. */
export function extraShot(bullet: number, options: Options = {}): Rule {
  return {
    trigger: PassiveSkillTriggerId.Fire_Bullet,
    when: [When.shot],
    target: Target.Self,
    effects: [special(PassiveSkillFireBulletPositionType.Self, bullet)],
    ...options,
  }
}

/** The damage of a special bullet: an innate skill nobody reads about, numbered like the bullet. */
export function bulletDamage(no: number, name: string, damage: number, options: Options = {}): Skill {
  return { no, order: no, name, desc: 0, ...onHit({ when: [], damage, ...options }) }
}

/** The number of the skill that gives called strikes their damage. */
export const strikeNo = 12

/** `show`: the visual effect of each strike, which is all that is seen of it. */
export function strikeDamage(name: string, damage: number, call: number, show: number): Skill {
  return bulletDamage(strikeNo, name, damage, { trigger: PassiveSkillTriggerId.On_Skill_Hit, when: [call], show })
}

/** Pushes the monster that is hit back by one cell. */
export function repel(chance: number, options: Options = {}): Rule {
  return onHit({ chance, effects: [pushBack], ...options })
}

/** Acts whenever the role has beaten a monster. */
export function onKill(options: Options): Rule {
  return { trigger: PassiveSkillTriggerId.Kill_Target, when: [When.kill], target: Target.Self, ...options }
}

/** Boosts the roles in the cells around, and the role itself, time after time. */
export function aura(period: number, buff: Buff, options: Options = {}): Rule {
  return { ...onTime(period, { buffs: [buff] }), ...neighbours, ...options }
}

export function onTime(period: number, options: Options): Rule {
  return { trigger: PassiveSkillTriggerId.Time, when: [period], target: Target.Self, ...options }
}

/** Acts whenever a monster has reached the hero. */
export function onHeroHurt(options: Options): Rule {
  return { trigger: PassiveSkillTriggerId.On_Hero_Hurt, when: [When.heroHurt], target: Target.Self, ...options }
}

/** The cells around the role. */
export const beside: SkillBox = { center_point_type: PassiveSkillCenterPointType.Self, radius: 105 }

export const neighbours: Options = { target: Target.Role, area: beside }

export function around(radius: number): SkillBox {
  return { center_point_type: PassiveSkillCenterPointType.Monster, radius }
}

export function attack(percent: number): Effect {
  return { type: Type.Add_Props, key: RoleProperties.attack_mul, value: more(percent) }
}

export function attackSpeed(percent: number): Effect {
  return { type: Type.Add_Props, key: RoleProperties.attack_speed_mul, value: more(percent) }
}

export function harder(percent: number): Effect {
  return { type: Type.BulletDamageMul, value: more(percent) }
}

/** More damage than any monster can take. */
export const deadly = 50000

/** More bullets at each shot; how many levels, `bulletLevels` says. */
export const moreBullets: Effect = { type: Type.Bullet_Level_Up, value: [0, 0] }

/** A wider reach; how many levels, `rangeLevels` says. */
export const moreRange: Effect = { type: Type.Bullet_Attack_Range_Level_Up, value: [0, 0] }

export function biggerBullets(value: Pair, late = false): Effect {
  return { type: Type.Bullet_Shape_Level_Up, value, late }
}

export function pierce(...value: Pair): Effect {
  return { type: Type.Bullte_Hit_Times_Plus, value }
}

export const explosion: Effect = { type: Type.HitEffect, value: both(PassiveSkillBulletHitEffectType.Explosion) }
export const pushBack: Effect = { type: Type.Repel, value: both(70) }
export const callStrikes: Effect = { type: Type.Call, value: both(2) }
export const swallow: Effect = { type: Type.Swallow_Role, value: both(1) }

/** Clones that live for some seconds. */
export function clones(place: CloneRolePositionType, seconds: number, picture: number): Effect {
  return { type: Type.Avatar_Role, key: place, value: both(seconds), picture }
}

function special(place: number, bullet: number): Effect {
  return { type: Type.Fire_Special_Bullet, key: place, value: both(bullet) }
}

function both(value: number): Pair {
  return [value, value]
}

/** The second level of a skill is a fifth stronger. */
function more(value: number): Pair {
  return [value, (value * 12) / 10]
}

type Look = Pick<Buff, 'mark' | 'group' | 'apart' | 'time'>

/** Slow roles fire every 2.5 seconds: what is to help their next shot has to last until then. */
const untilNextShot = 2.5

/** A hurt that returns each second. */
function lasting(state: RoleStateEnum, stack: Stacking) {
  return (damage: number, look?: Look): Buff => ({ state, stack, damage, interval: 1, ...look })
}

function control(state: RoleStateEnum, stack: Stacking) {
  return (look?: Look): Buff => ({ state, stack, time: untilNextShot, ...look })
}

function boost(state: RoleStateEnum, stack: Stacking) {
  return (attack: number, attackSpeed: number, look?: Look): Buff => ({ state, stack, attack, attackSpeed, time: untilNextShot, ...look })
}

export const burn = lasting(State.Burn, Stack.refuse)
export const poison = lasting(State.Poisoning, Stack.refuse)
export const deepPoison = lasting(State.Poisoning, Stack.layer)
export const bleed = lasting(State.Bleed, Stack.layer)

export const freeze = control(State.Freeze, Stack.replaceKind)
export const paralyse = control(State.Paralysis, Stack.replace)
/** Stands and stares. Ordinary monsters release no skills: what only keeps them from that does nothing to them. */
export const daze = control(State.Paralysis, Stack.refuse)
/** Sleeps: a stun that does not hurt. */
export const lull = control(State.Vertigo, Stack.refuse)
export const confuse = control(State.Confusion, Stack.refuse)
export const frighten = control(State.Fear, Stack.refuse)
export const terrify = control(State.Fear, Stack.layer)
export const imprison = control(State.Imprison, Stack.refuse)
export const hold = control(State.Imprison, Stack.renew)

/** Stuns, and hurts at once. */
export function stun(damage: number, look?: Look): Buff {
  return { state: State.Vertigo, stack: Stack.replaceLevel, damage, time: untilNextShot, ...look }
}

export function slow(percent: number, look?: Look & Pick<Buff, 'damage'>, stack: Stacking = Stack.refuse): Buff {
  return { state: State.Dec_Speed, stack, moveSpeed: -percent, ...look }
}

export function weaken(percent: number, look?: Look): Buff {
  return { state: State.Weak, stack: Stack.refuse, moveSpeed: -percent, ...look }
}

/** Only for the frightened: it makes them run away twice as fast. */
export const haste: Buff = { state: State.None, stack: Stack.layerAll, interval: 1, moveSpeed: 100, steady: true }

export const bless = boost(State.Blessings, Stack.replace)
export const blessOnce = boost(State.Blessings, Stack.refuse)
export const frenzy = boost(State.Bloodthirsty, Stack.replace)
