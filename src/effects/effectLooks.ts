import { BuffTypeConfig } from '../../common/battle/BuffTypeConfig'
import { BulletTypeConfig } from '../../common/battle/BulletTypeConfig'
import { EffectInfo } from '../../common/battle/EffectInfo'
import { RoleProperties, RoleSpecialAttackType, type RoleStateEnum } from '../../common/battle/FighterConst'
import { HeroBuffTypeConfig } from '../../common/battle/HeroBuffTypeConfig'
import { MonsterBuffTypeConfig } from '../../common/battle/MonsterBuffTypeConfig'
import { MonsterSkillTypeConfig } from '../../common/battle/MonsterSkillTypeConfig'
import { HeroTypeConfig } from '../../common/inventory/HeroTypeConfig'
import { RoleTypeConfig } from '../../common/inventory/RoleTypeConfig'
import { lazy } from '../../common/table'

/** What the art of an effect shows, for those who draw it. */
export interface EffectLook {
  /** A bullet in flight, its burst on a monster, the mark of a buff on its bearer, or anything that happens once. */
  readonly kind: 'bullet' | 'hit' | 'mark' | 'cast'
  /** Goes on until its holder takes it away. All other art has to come to an end by itself, or it piles up. */
  readonly isEndless: boolean
  /** The element of its fighter; bosses and boards have none. */
  readonly element?: RoleSpecialAttackType
  /** The state that a mark stands for. */
  readonly state?: RoleStateEnum
}

/** The looks of all effects by `eff_path`. */
export const effectLooks = lazy((): ReadonlyMap<string, EffectLook> => {
  const bullets = BulletTypeConfig.config
  const looks = pathsOf(bullets.flatMap((bullet) => Object.values(bullet.show_prefab)))
  const hits = pathsOf(bullets.flatMap((bullet) => Object.values(bullet.hit_effect_id)))
  const casts = pathsOf(MonsterSkillTypeConfig.config.map((skill) => skill.skill_release_effect_id))
  const states = new Map(
    [...BuffTypeConfig.config, ...HeroBuffTypeConfig.config, ...MonsterBuffTypeConfig.config].map((buff) => {
      return [pathOf(buff.add_effect_id), buff.state as RoleStateEnum]
    }),
  )
  const lookOf = (path: string): EffectLook => {
    const element = elementOf(path)
    if (looks.has(path)) return { kind: 'bullet', isEndless: true, element }
    if (hits.has(path)) return { kind: 'hit', isEndless: false, element }
    // A monster's skill shows one of the marks by itself: that one has to end.
    if (states.has(path)) return { kind: 'mark', isEndless: !casts.has(path), element, state: states.get(path) }
    return { kind: 'cast', isEndless: false, element }
  }
  return new Map(EffectInfo.config.map(({ eff_path }) => [eff_path, lookOf(eff_path)]))
})

const paths = lazy(() => new Map(EffectInfo.config.map((effect) => [effect.type_id, effect.eff_path])))

function pathOf(effectId: number | undefined): string | undefined {
  return effectId === undefined ? undefined : paths().get(effectId)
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
