import { RoleProperties, RoleSpecialAttackType, type RoleStateEnum } from '../../common/battle/FighterConst'
import { MonsterSkillTypeConfig } from '../../common/battle/MonsterSkillTypeConfig'
import { DBData } from '../../common/DBData'
import { HeroTypeConfig } from '../../common/inventory/HeroTypeConfig'
import { RoleTypeConfig } from '../../common/inventory/RoleTypeConfig'
import { lazy } from '../../common/table'

/** What the tables say of an effect's art, for those who draw it. */
export interface EffectLook {
  /** A bullet in flight, its burst on a monster, the mark of a buff on its bearer, or anything that happens once. */
  readonly kind: 'bullet' | 'hit' | 'mark' | 'cast'
  /** Goes on until its holder takes it away. All other art has to come to an end by itself, or it piles up. */
  readonly isEndless: boolean
  /** The element of its fighter; bosses and boards have none. */
  readonly element?: RoleSpecialAttackType
  /** The state that a mark stands for. */
  readonly state?: RoleStateEnum
  /** How wide a bullet strikes; 0 for all else. */
  readonly width: number
  /** How large the art is shown. */
  readonly scale: number
}

/** The looks of all effects by `eff_path`. Where several share their art, its scale and width are those of the first. */
export const effectLooks = lazy((): ReadonlyMap<string, EffectLook> => {
  const bullets = [...DBData.getBulletTypeConfig().values()]
  const widths = firstValues(bullets.flatMap(({ show_prefab, bounding_box: { width = 50, height = 50 } }) => {
    return Object.values(show_prefab).map((id) => [pathOf(id), Math.min(width, height)])
  }))
  const hits = pathsOf(bullets.flatMap((bullet) => Object.values(bullet.hit_effect_id)))
  const casts = pathsOf(MonsterSkillTypeConfig.config.map((skill) => skill.skill_release_effect_id))
  const states = new Map([...DBData.getBuffTypeConfig().values()].map((buff) => [pathOf(buff.add_effect_id), buff.state as RoleStateEnum]))
  const lookOf = (path: string): Omit<EffectLook, 'width' | 'scale'> => {
    const element = elementOf(path)
    if (widths.has(path)) return { kind: 'bullet', isEndless: true, element }
    if (hits.has(path)) return { kind: 'hit', isEndless: false, element }
    // A monster's skill shows one of the marks by itself: that one has to end.
    if (states.has(path)) return { kind: 'mark', isEndless: !casts.has(path), element, state: states.get(path) }
    return { kind: 'cast', isEndless: false, element }
  }
  const scales = firstValues([...DBData.effectConfig.values()].map(({ eff_path, eff_scale }) => [eff_path, eff_scale.x || 1]))
  return new Map([...scales].map(([path, scale]) => [path, { ...lookOf(path), width: widths.get(path) ?? 0, scale }]))
})

/** Of each key only the first entry. */
function firstValues<Key>(entries: readonly (readonly [Key, number])[]): ReadonlyMap<Key, number> {
  const first = new Map<Key, number>()
  for (const [key, value] of entries) if (!first.has(key)) first.set(key, value)
  return first
}

function pathOf(effectId: number | undefined): string | undefined {
  return DBData.effectConfig.get(effectId ?? 0)?.eff_path
}

function pathsOf(effectIds: readonly (number | undefined)[]): ReadonlySet<string | undefined> {
  return new Set(effectIds.map(pathOf))
}

/** The shared spells by number: fire, ice, laser, lightning. */
const spellElements = [
  RoleSpecialAttackType.Fire,
  RoleSpecialAttackType.Water,
  RoleSpecialAttackType.Light,
  RoleSpecialAttackType.Light,
]

/** Folders begin with the fighter: R and the group of a role, H and that of a hero; TY holds the shared spells. */
function elementOf(path: string): RoleSpecialAttackType | undefined {
  const [, kind, group] = /^Role\/(R|H)(\d{3})/.exec(path) ?? []
  const [, spell] = /^Role\/TY__Skill\/(?:DD|BZ)_0(\d)/.exec(path) ?? []
  if (spell) return spellElements[Number(spell) - 1]
  const fighters = kind === 'R' ? RoleTypeConfig.config : HeroTypeConfig.config
  const fighter = fighters.find((type) => type.group_id === Number(group))
  return fighter?.props.get(RoleProperties.special_attack) as RoleSpecialAttackType | undefined
}
