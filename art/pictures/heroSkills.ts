import type { SkillTypeRow } from '../../common/battle/combatRows'
import { RoleProperties } from '../../common/battle/FighterConst'
import { HeroBuffTypeConfig } from '../../common/battle/HeroBuffTypeConfig'
import { HeroBulletSkillConfig } from '../../common/battle/HeroBulletSkillConfig'
import { HeroSkillEffectTypeConfig } from '../../common/battle/HeroSkillEffectTypeConfig'
import { HeroSkillGrowConfig } from '../../common/battle/HeroSkillGrowConfig'
import { heroSkillIcon } from '../../common/battle/heroSkillIcon'
import { HeroSkillTypeConfig } from '../../common/battle/HeroSkillTypeConfig'
import { PassiveSkillEffectType as Type } from '../../common/battle/PassiveSkillConst'
import { HeroTypeConfig } from '../../common/inventory/HeroTypeConfig'
import { indexBy } from '../../common/table'
import { drawing, fitted, layered, text, type Drawing, type Layer, type Picture } from '../draw'
import { heroFigures } from '../fighters'
import { elementColors, elements, palette as c } from '../palette'
import { stateSigns } from './effects'
import { shots } from './shots'
import { corner, faceBadge, sign, size, skillFolder, small, strongerBlows } from './skillSigns'

/** Long things lie across a square, so that they are seen large. */
function across(long: Drawing): Drawing {
  const { svg, width, height } = long
  if (width === height) return long
  const middle = height / 2
  return drawing(height, height, `<g transform="rotate(42 ${middle} ${middle}) translate(${middle - width / 2})">${svg}</g>`)
}

function mirrored({ svg, width, height }: Drawing): Drawing {
  return drawing(width, height, `<g transform="translate(${width}) scale(-1 1)">${svg}</g>`)
}

/** What the hero throws: each his own, then the spells of the temple, by the set in the ids of the skills about them. */
const bullets: readonly (string | Drawing)[] = [...['H001', 'H002', 'H003', 'H004', 'H005', 'DD_01', 'DD_02'].map((name) => across(shots[name])), 'cloud-with-lightning']

function bulletOf({ type_id }: SkillTypeRow): string | Drawing {
  const set = Math.floor(type_id / 1000) % 100
  return bullets[(set > 10 ? Math.floor(set / 10) : set) - 1]
}

const effects = indexBy('id', HeroSkillEffectTypeConfig)
const buffs = indexBy('type_id', HeroBuffTypeConfig)
const growths = indexBy('id', HeroSkillGrowConfig)
const skills = indexBy('type_id', HeroSkillTypeConfig)

const faces = new Map(HeroTypeConfig.config.map(({ group_id, props }) => {
  const element = elements[props.get(RoleProperties.special_attack)! - 1]
  return [group_id, faceBadge(heroFigures[group_id], elementColors[element][0])]
}))

/** So many at once; long ones turn their heads away from the number. */
function volleyOf(bullet: string | Drawing, count: number): Layer[] {
  const number = drawing(60, 44, text(`×${count}`, 30, 36, 40, { fill: c.greenEdge, edge: c.white, line: 5 }))
  return [sign(typeof bullet === 'string' ? bullet : mirrored(bullet)), fitted(number, 42, 0, 42, 34)]
}

/** What a skill does to those who are hit. */
function blowOf({ buff_id_list, skill_damage, skill_effect_id_list }: SkillTypeRow): string | Drawing {
  const [buff] = buff_id_list.map((id) => buffs().get(id)!)
  if (buff) return stateSigns[buff.state - 1]
  const [effect] = skill_effect_id_list.map((id) => effects().get(id)!)
  if (effect?.effect_type === Type.Repel) return 'dashing-away'
  if (effect?.effect_type === Type.Bullte_Hit_Times_Plus) return 'bow-and-arrow'
  return skill_damage || effect ? 'collision' : 'loudspeaker'
}

function signsOf(skill: SkillTypeRow): Layer[] {
  const bullet = bulletOf(skill)
  const [effect] = skill.skill_effect_id_list.map((id) => effects().get(id)!)
  if (effect?.effect_type === Type.Bullet_Level_Up) return volleyOf(bullet, effect.param_value1)
  if (effect?.effect_type === Type.Bullet_Damage_Mul) return strongerBlows(bullet)
  if (effect?.effect_type !== Type.Skill_Grow) return [sign(blowOf(skill)), small(bullet)]
  const { skill_id, skill_add_props, bounding_box, buff_add_props } = growths().get(effect.param_value1)!
  const blow = blowOf(skills().get(skill_id)!)
  if (skill_add_props.damage_mul || buff_add_props.some(({ damage_mul }) => damage_mul)) return strongerBlows(blow)
  const grown = bounding_box.radius ? 'bullseye' : skill_add_props.ratio_plus ? 'game-die' : 'hourglass-done'
  return [sign(blow), small(bullet), corner(grown)]
}

/** The signs of all that a hero can learn, each with the face of every hero who can. */
function learntPictures(): Picture[] {
  const shown = new Map<string, Picture>()
  for (const { group_id } of HeroTypeConfig.config) {
    const add = (id: number, signs: Layer[]) => {
      const icon = heroSkillIcon(id, group_id)
      // The own skills of another have his face, and the steps of a chain are one picture.
      if (icon?.endsWith(`_${group_id}`) && !shown.has(icon)) shown.set(icon, layered(skillFolder + icon, size, size, [...signs, ...faces.get(group_id)!]))
    }
    HeroBulletSkillConfig.config.forEach(({ type_id }, index) => add(type_id, [sign(bullets[index])]))
    for (const skill of HeroSkillTypeConfig.config) add(skill.type_id, signsOf(skill))
  }
  return [...shown.values()]
}

/** What the hero throws, with the hero whose own it is. */
function bulletPictures(): Picture[] {
  return bullets.map((bullet, index) => {
    const face = index < HeroTypeConfig.config.length ? faces.get(index + 1)! : []
    return layered(`${skillFolder}Hero/icon_skill_H000${index + 1}`, size, size, [sign(bullet), ...face])
  })
}

export function heroSkillPictures(): Picture[] {
  return [...bulletPictures(), ...learntPictures()]
}
