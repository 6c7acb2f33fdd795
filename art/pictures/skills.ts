import { RoleProperties, RoleSpecialAttackType } from '../../common/battle/FighterConst'
import { entries } from '../../common/battle/kits/entries'
import type { Effect, Growth, Skill } from '../../common/battle/kits/kit'
import { PassiveSkillEffectType as Type } from '../../common/battle/PassiveSkillConst'
import { RoleSkillStudyConfig } from '../../common/battle/RoleSkillStudyConfig'
import { RoleTypeConfig } from '../../common/inventory/RoleTypeConfig'
import { box, circle, drawing, figure, fitted, layer, layered, path, picture, type Drawing, type Layer, type Picture } from '../draw'
import { heroFigures, roleFigures } from '../fighters'
import { elementColors, elements, mixed, offerColors, palette as c } from '../palette'
import { stateSigns } from './effects'
import { beanOf } from './fighters'
import { shots } from './shots'

// What a skill or a pick does is to be seen: a large sign, and small ones on its corners.

const folder = 'RawAssets/UI/SkillIcon/'
const size = 84

function sign(shown: string | Drawing): Layer {
  return fitted(typeof shown === 'string' ? figure(shown, size) : shown, 8, 4, 66, 66)
}

/** A small sign at the upper right: what grows, or that something does. */
function corner(name: string): Layer {
  return fitted(figure(name, size), 50, 0, 34, 34)
}

const up = drawing(40, 40, path('M20 3L36 21H27V36H13V21H4Z', { fill: c.green, edge: c.white, line: 4 }))
const down = drawing(40, 40, path('M20 37L36 19H27V4H13V19H4Z', { fill: c.blue, edge: c.white, line: 4 }))
const plus = drawing(40, 40, path('M14 4H26V14H36V26H26V36H14V26H4V14H14Z', { fill: c.green, edge: c.white, line: 4 }))
const raised = layer(up, 50, 0, 0.85)
const lowered = layer(down, 50, 0, 0.85)
const added = layer(plus, 50, 0, 0.85)

const arrow = 'M42 6L56 26H48V62H36V26H28Z'
/** Several shots at once. */
const volley = drawing(size, size, [-32, 32, 0].map((turn) => `<g transform="rotate(${turn} 42 78)">${path(arrow, { fill: turn ? '#ffc44d' : c.orange, edge: c.white, line: 4 })}</g>`).join(''))

/** What a battle's picks do, by the last part of their icon's name. */
function pickPictures(): Picture[] {
  const small = (name: string) => fitted(figure(name, size), 40, 38, 42, 42)
  const cells = (marks: string) => drawing(size, size, Array.from({ length: 9 }, (_, index) => {
    const [x, y] = [index % 3, Math.floor(index / 3)]
    return box(8 + x * 23, 12 + y * 23, 21, 21, 5, { fill: marks[index] === 'x' ? c.orange : c.sandDark, edge: c.wood, line: 2.5 })
  }).join(''))
  const arrows = drawing(size, size, path('M14 70L58 26L44 12H74V42L62 30L24 76Z', { fill: c.orange, edge: c.white, line: 4 }) + path('M70 70L52 52L60 44L76 60ZM14 14L32 32L24 40L8 24Z', { fill: c.blue, edge: c.white, line: 4 }))
  const pair = drawing(size, size, box(2, 20, 34, 44, 10, { fill: c.cream, edge: c.creamEdge, line: 4 }) + box(48, 20, 34, 44, 10, { fill: '#fff3b8', edge: c.orange, line: 4 }) + path('M34 34H44V26L58 42L44 58V50H34Z', { fill: c.green, edge: c.white, line: 3 }))
  const picks: Record<string, Layer[]> = {
    Q0001: [layer(cells('xxx')), added],
    Q0002: [layer(cells('xxxxx')), small('star'), raised],
    Q0003: [layer(cells('xxxxx')), fitted(beanOf(), 40, 38, 42, 42)],
    Q0004: [layer(cells('xxx')), small('hatching-chick'), added],
    Q0005: [sign('running-shoe'), added],
    Q0006: [layer(arrows)],
    Q0007: [sign('game-die'), raised],
    Q0010: [sign('red-heart'), added],
    Q0011: [sign('broken-heart'), small('crossed-swords'), raised],
    Q0012: [sign('red-heart'), small('crossed-swords'), raised],
    Q0013: [sign('running-shoe'), small('sun'), added],
    Q0014: [sign('backpack'), added],
    Q0015: [sign('mending-heart')],
    Q0016: [sign('crossed-swords'), raised],
    Q0017: [sign('stopwatch'), raised],
    Q0018: [sign('snail'), lowered],
    Q0019: [sign('graduation-cap'), raised],
    suoyouyingxingdik: [layer(pair)],
  }
  return Object.entries(picks).map(([name, layers]) => layered(`${folder}Battle/icon_skill_${name}`, size, size, layers))
}

function faceBadge(name: string, color: string): Layer[] {
  const ground = drawing(40, 40, circle(20, 20, 20, { fill: color }) + circle(20, 20, 16.5, { fill: '#fff8e8' }))
  return [layer(ground, 0, 44), fitted(figure(name, 48, { resolution: 4 }), 6, 50, 28, 28)]
}

/** Long things lie across a square, so that they are seen large. */
function across(long: Drawing): Drawing {
  const { svg, width, height } = long
  if (width === height) return long
  const middle = height / 2
  return drawing(height, height, `<g transform="rotate(42 ${middle} ${middle}) translate(${middle - width / 2})">${svg}</g>`)
}

/** What the hero throws, with the hero whose own it is. */
function heroPictures(): Picture[] {
  const own = ['H001', 'H002', 'H003', 'H004', 'H005'].map((name) => across(shots[name]))
  const spells = [shots['DD_01'], across(shots['DD_02']), 'cloud-with-lightning']
  const colors = ['fire', 'light', 'light', 'light', 'soil'] as const
  return [...own, ...spells].map((shown, index) => {
    const badge = index < own.length ? faceBadge(heroFigures[index + 1], elementColors[colors[index]][0]) : []
    return layered(`${folder}Hero/icon_skill_H000${index + 1}`, size, size, [sign(shown), ...badge])
  })
}

const effectSigns: Record<number, string | Drawing | undefined> = {
  [Type.Bullet_Level_Up]: volley,
  [Type.Bullet_Attack_Range_Level_Up]: 'bullseye',
  [Type.Bullet_Shape_Level_Up]: 'balloon',
  [Type.Bullte_Hit_Times_Plus]: 'bow-and-arrow',
  [Type.BulletDamageMul]: 'oncoming-fist',
  [Type.Repel]: 'dashing-away',
  [Type.HitEffect]: 'collision',
  [Type.Fire_Special_Bullet]: 'rocket',
  [Type.Avatar_Role]: 'mirror',
  [Type.Avatar_Hero]: 'mirror',
  [Type.Call]: 'comet',
  [Type.Swallow_Role]: 'fork-and-knife',
  [Type.Resurrection]: 'baby-angel',
  [Type.Drag_To_Center]: 'magnet',
}

function signOfEffect({ type, key }: Effect): string | Drawing {
  if (type === Type.Add_Props) return key === RoleProperties.attack_speed_mul ? 'stopwatch' : 'crossed-swords'
  return effectSigns[type] ?? 'sparkles'
}

/** What another skill gains: a chance, damage, reach or time. */
function signOfGrowth({ chance, radius, time }: Growth): Layer {
  if (chance) return corner('game-die')
  if (time) return corner('hourglass-done')
  return radius ? corner('bullseye') : raised
}

/** The signs of a skill; one that makes another stronger shows that one. */
function signsOf(skill: Skill, kit: readonly Skill[]): Layer[] {
  const { buffs = [], effects = [], damage } = skill
  const [effect] = effects
  if (effect?.growth) {
    const { growth } = effect
    const grown = kit.find(({ no }) => no === (growth.skill === skill.no ? skill.after : growth.skill))
    return [...(grown ? signsOf(grown, kit).slice(0, 1) : [sign('sparkles')]), signOfGrowth(growth)]
  }
  const state = buffs.find((buff) => buff.state > 0)?.state
  if (state) return [sign(stateSigns[state - 1]), ...(damage ? [corner('collision')] : [])]
  if (!effect) return [sign('collision')]
  const isPlain = effect.type === Type.Add_Props || effect.type === Type.BulletDamageMul
  return [sign(signOfEffect(effect)), ...(isPlain ? [raised] : [])]
}

function rolePictures(): Picture[] {
  const icons = new Map(RoleSkillStudyConfig.config.map(({ id, icon }) => [id, icon]))
  const roles = new Map(RoleTypeConfig.config.map((role) => [role.group_id, role.props.get(RoleProperties.special_attack)! as RoleSpecialAttackType]))
  const first = entries().filter(({ level }) => level === 1)
  return first.flatMap(({ group, skill }) => {
    const icon = icons.get(1_000_000_000 + 100 * group + skill.order)
    if (!icon) return []
    const kit = first.filter((entry) => entry.group === group).map((entry) => entry.skill)
    const element = elements[roles.get(group)! - 1]
    return [layered(folder + icon, size, size, [...signsOf(skill, kit), ...faceBadge(roleFigures[group], elementColors[element][1])])]
  })
}

/** The frames of skills in the temple and the grounds of offers, by quality. */
function framePictures(): Picture[] {
  return Object.entries(offerColors).flatMap(([name, color]) => {
    const dark = mixed(color, '#1c1033', 0.4)
    const frame = circle(56, 58, 54, { fill: dark }) + circle(56, 54, 54, { fill: color, edge: dark, line: 3 }) + circle(56, 54, 44, { fill: mixed(color, '#ffffff', 0.78) })
    const offer = box(0, 0, 96, 96, 24, { fill: dark }) + box(0, 0, 96, 91, 24, { fill: color }) + box(7, 7, 82, 77, 18, { fill: mixed(color, '#ffffff', 0.84) })
    return [
      picture(`RawAssets/UI/Module/TempleUI/Img/img_skill_frame_${name}`, drawing(112, 112, frame)),
      picture(`ui/offer_${name}`, drawing(96, 96, offer), [32, 32, 32, 36]),
    ]
  })
}

export function skillPictures(): Picture[] {
  return [...pickPictures(), ...heroPictures(), ...rolePictures(), ...framePictures()]
}
