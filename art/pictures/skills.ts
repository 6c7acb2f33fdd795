/*
 * Builds the pictures for skills and joins them into one list in skillPictures. Battle picks and
 * frames come from fixed tables of shapes and colours, while the pictures of role skills are
 * derived from the fight data. For those, rolePictures takes the level 1 entries, gathers the kit
 * of the same group and passes both to signsOf. That asks signOf for the large sign, which may
 * follow a growth to another skill of the kit, then adds small signs for the occasion or the gain.
 * The face of the role is laid on last, so a change in the kits changes the icons without an edit
 * here.
 */
import { RoleProperties, RoleSpecialAttackType } from '../../common/battle/FighterConst'
import { entries } from '../../common/battle/kits/entries'
import { deadly, type Effect, type Growth, type Skill } from '../../common/battle/kits/kit'
import { PassiveSkillConditionConfig } from '../../common/battle/PassiveSkillConditionConfig'
import { PassiveSkillConditionType as When, PassiveSkillEffectType as Type, PassiveSkillTargetEnum } from '../../common/battle/PassiveSkillConst'
import { RoleSkillStudyConfig } from '../../common/battle/RoleSkillStudyConfig'
import { roleStudyId } from '../../common/battle/skillIds'
import { TempleSkillIconPath } from '../../common/cards/TempleConst'
import { RoleTypeConfig } from '../../common/inventory/RoleTypeConfig'
import { indexBy } from '../../common/table'
import { box, circle, drawing, layer, layered, path, picture, type Drawing, type Layer, type Picture } from '../draw'
import { roleFigures } from '../fighters'
import { elementColors, elements, mixed, offerColors, palette as c } from '../palette'
import { stateSigns } from './effects'
import { beanOf } from './fighters'
import { heroSkillPictures } from './heroSkills'
import { added, corner, faceBadge, lowered, raised, sign, size, skillFolder, small, strongerBlows } from './skillSigns'

/**
 * Points straight up, with its axis at x = 42, the middle of the 84 units. The volley turns it by
 * -32 and 32 degrees about a point near its foot and draws the upright one last, so that it lies
 * on top.
 */
const arrow = 'M42 6L56 26H48V62H36V26H28Z'
/** Several shots at once. */
const volley = drawing(size, size, [-32, 32, 0].map((turn) => `<g transform="rotate(${turn} 42 78)">${path(arrow, { fill: turn ? '#ffc44d' : c.orange, edge: c.white, line: 4 })}</g>`).join(''))

/** What a battle's picks do, by the last part of their icon's name. */
function pickPictures(): Picture[] {
  // Draws a three by three board, filled row by row from the marks: 'xxx' colours the top row,
  // 'xxxxx' also two cells of the second. Places beyond the end of the string read as undefined
  // and stay pale.
  const cells = (marks: string) => drawing(size, size, Array.from({ length: 9 }, (_, index) => {
    // Index 5 gives x = 2 and y = 1, so its box starts at 8 + 46 = 54 and 12 + 23 = 35.
    const [x, y] = [index % 3, Math.floor(index / 3)]
    return box(8 + x * 23, 12 + y * 23, 21, 21, 5, { fill: marks[index] === 'x' ? c.orange : c.sandDark, edge: c.wood, line: 2.5 })
  }).join(''))
  // The blue shape is two pieces with a gap between them, so the orange arrow seems to cross over
  // it although blue is drawn later.
  const arrows = drawing(size, size, path('M14 70L58 26L44 12H74V42L62 30L24 76Z', { fill: c.orange, edge: c.white, line: 4 }) + path('M70 70L52 52L60 44L76 60ZM14 14L32 32L24 40L8 24Z', { fill: c.blue, edge: c.white, line: 4 }))
  const pair = drawing(size, size, box(2, 20, 34, 44, 10, { fill: c.cream, edge: c.creamEdge, line: 4 }) + box(48, 20, 34, 44, 10, { fill: '#fff3b8', edge: c.orange, line: 4 }) + path('M34 34H44V26L58 42L44 58V50H34Z', { fill: c.green, edge: c.white, line: 3 }))
  const picks: Record<string, Layer[]> = {
    Q0001: [layer(cells('xxx')), added],
    Q0002: [layer(cells('xxxxx')), small('star'), raised],
    Q0003: [layer(cells('xxxxx')), small(beanOf())],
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
  // The keys become the ends of the paths, so renaming a key here changes where its picture is
  // found.
  return Object.entries(picks).map(([name, layers]) => layered(`${skillFolder}Battle/icon_skill_${name}`, size, size, layers))
}

/**
 * Add_Props is missing here because signOfEffect settles it earlier. The undefined in the type
 * keeps the fallback for unlisted effects necessary.
 */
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

/**
 * Takes the first number of the value, and for BulletDamageMul alone: the same number in another
 * type of effect does not make a skull.
 */
function isDeadly({ type, value: [damage] }: Effect): boolean {
  return type === Type.BulletDamageMul && damage >= deadly
}

/**
 * The deadly case has to come first, since BulletDamageMul also has a sign in the table and would
 * otherwise show as a mere fist.
 */
function signOfEffect(effect: Effect): string | Drawing {
  const { type, key } = effect
  if (isDeadly(effect)) return 'skull'
  if (type === Type.Add_Props) return key === RoleProperties.attack_speed_mul ? 'stopwatch' : 'crossed-swords'
  return effectSigns[type] ?? 'sparkles'
}

/** What another skill gains: a chance, time, reach, damage or more of what it does. */
function signsOfGrowth(grown: string | Drawing, { chance, time, radius, damage, buffDamage }: Growth): Layer[] {
  // The first gain that is neither missing nor zero wins, in the order chance, time, radius. A
  // growth with both chance and damage therefore shows the die, and its damage is not seen. The
  // empty string means none of the three and leads on to the damage test.
  const gain = chance ? 'game-die' : time ? 'hourglass-done' : radius ? 'bullseye' : ''
  if (gain) return [sign(grown), corner(gain)]
  return damage || buffDamage ? strongerBlows(grown) : [sign(grown), raised]
}

/**
 * Finds the skill that a growth is about, within the kit given. A growth that names its own skill
 * is led on to the one in `after`: skill 5 with growth.skill 5 and after 2 gives skill 2. Without
 * that, signOf would find the same skill again and call itself without end. An effect without
 * growth, or a number that the kit lacks, gives undefined.
 */
function grownBy({ growth }: Effect, skill: Skill, kit: readonly Skill[]): Skill | undefined {
  return growth && kit.find(({ no }) => no === (growth.skill === skill.no ? skill.after : growth.skill))
}

/** What a skill does; one that makes another stronger, what that one does. */
function signOf(skill: Skill, kit: readonly Skill[]): string | Drawing {
  // The first effect alone decides the sign; later ones are not looked at.
  const { buffs = [], effects: [effect] = [] } = skill
  const grown = effect && grownBy(effect, skill, kit)
  // Follows a chain of growths to its last skill, so the chain must not lead back to a skill
  // already passed.
  if (grown) return signOf(grown, kit)
  const state = buffs.find((buff) => buff.state > 0)?.state
  // States count from 1 and the list of signs from 0. Buffs with state 0 were skipped above, so
  // the index cannot become -1 here.
  if (state) return stateSigns[state - 1]
  return effect ? signOfEffect(effect) : 'collision'
}

/**
 * This is a function that returns the index, hence the call in occasionOf.
 */
const conditions = indexBy('id', PassiveSkillConditionConfig)

/** Upon what a skill waits, or whom it helps besides; nothing for those that each hit may set off. */
function occasionOf({ when, target }: Skill): string | Drawing | undefined {
  // The last condition decides. A skill without conditions looks up undefined, finds nothing and
  // gets the empty object, so it falls through to the test of its target.
  const { type, param_value1: value = 0 } = conditions().get(when.at(-1)!) ?? {}
  // A condition without a value gives index -1, thus undefined, and no small sign is drawn.
  if (type === When.Target_State) return stateSigns[value - 1]
  if (type === When.Less_Than_HP) return 'broken-heart'
  if (type === When.Near) return roleFigures[value]
  if (type === When.Kill_Num) return 'skull'
  return target === PassiveSkillTargetEnum.Role ? 'handshake' : undefined
}

/**
 * Puts the signs in their corners: the occasion goes to the lower right, gain or damage to the
 * upper right, and the lower left stays free for the face.
 */
function signsOf(skill: Skill, kit: readonly Skill[]): Layer[] {
  const { buffs = [], effects: [effect] = [], damage } = skill
  const shown = signOf(skill, kit)
  // Growths leave here because their signs use the same two corners; an occasion drawn as well
  // would cover the small sign of strongerBlows.
  if (effect?.growth) return signsOfGrowth(shown, effect.growth)
  const occasion = occasionOf(skill)
  const signs = [sign(shown), ...(occasion ? [small(occasion)] : [])]
  // A skill that sets a state shows its damage as a collision and gets no arrow, since both stand
  // at the upper right.
  if (buffs.some((buff) => buff.state > 0)) return [...signs, ...(damage ? [corner('collision')] : [])]
  const isMore = effect?.type === Type.Add_Props || (effect?.type === Type.BulletDamageMul && !isDeadly(effect))
  return [...signs, ...(isMore ? [raised] : [])]
}

/**
 * Makes one picture for a level 1 entry whose study row has an icon; higher levels share it.
 * Entries without an icon are left out.
 */
function rolePictures(): Picture[] {
  const icons = new Map(RoleSkillStudyConfig.config.map(({ id, icon }) => [id, icon]))
  // Rows of one group overwrite each other in the map, so the last row's element counts.
  const roles = new Map(RoleTypeConfig.config.map((role) => [role.group_id, role.props.get(RoleProperties.special_attack)! as RoleSpecialAttackType]))
  const first = entries().filter(({ level }) => level === 1)
  return first.flatMap(({ group, skill }) => {
    const icon = icons.get(roleStudyId(group, skill.order))
    if (!icon) return []
    // Growths refer to skills by their number within a group, so the kit must not mix groups.
    const kit = first.filter((entry) => entry.group === group).map((entry) => entry.skill)
    // The special attack counts from 1, the list of elements from 0.
    const element = elements[roles.get(group)! - 1]
    return [layered(skillFolder + icon, size, size, [...signsOf(skill, kit), ...faceBadge(roleFigures[group], elementColors[element][1])])]
  })
}

/** The frames of skills in the temple and the grounds of offers, by quality. */
function framePictures(): Picture[] {
  // The dark shape under each ground reaches further down and shows as a lower rim: 4 units for
  // the circle, whose centre lies at 58 instead of 54, and 5 for the offer, 96 high against 91.
  return Object.entries(offerColors).flatMap(([name, color]) => {
    const dark = mixed(color, '#1c1033', 0.4)
    const frame = circle(56, 58, 54, { fill: dark }) + circle(56, 54, 54, { fill: color, edge: dark, line: 3 }) + circle(56, 54, 44, { fill: mixed(color, '#ffffff', 0.78) })
    const offer = box(0, 0, 96, 96, 24, { fill: dark }) + box(0, 0, 96, 91, 24, { fill: color }) + box(7, 7, 82, 77, 18, { fill: mixed(color, '#ffffff', 0.84) })
    return [
      picture(`${TempleSkillIconPath}img_skill_frame_${name}`, drawing(112, 112, frame)),
      picture(`ui/offer_${name}`, drawing(96, 96, offer), [32, 32, 32, 36]),
    ]
  })
}

export function skillPictures(): Picture[] {
  return [...pickPictures(), ...heroSkillPictures(), ...rolePictures(), ...framePictures()]
}
