/*
 * Builds the table of visual effects from short lists of serials and files. `listEffects` derives
 * id, owner and art for the effects of roles, heroes, shared spells and bosses; `makeRows` then
 * adjusts the art by `specials` and `alike`, and `row` gives each effect its final shape. Board
 * effects skip the adjusting, since they bring their own path. Many ids are computed from a serial
 * or a place in a list, so tables that name them depend on these lists.
 */
import { HeroTypeConfig } from '../inventory/HeroTypeConfig'
import { RoleTypeConfig } from '../inventory/RoleTypeConfig'
import { range } from '../range'
import { makeTable } from '../table'

interface Vector {
  readonly x?: number
  readonly y?: number
  readonly z?: number
}

/** A visual effect: its art and how it is placed, turned and timed. */
export interface EffectRow {
  /**
   * For a role's effect the digits read: 1, then 0 for looks, 1 for hits or 2 for skills, then two
   * for the group and three for the serial.
   */
  readonly type_id: number
  /** For those who make the effects. */
  readonly node_eff_name: string
  /** Below the effect folder, without an ending. */
  readonly eff_path: string
  /** A missing part is 1. */
  readonly eff_scale: Vector
  readonly eff_off_set: Vector
  readonly eff_angles: Vector
  /** Seconds; without it the art's own length counts. */
  readonly max_life?: number
}

/** Serials of the effects of each role group: looks and casts of its bullets, their hits, marks and casts of its skills. */
const roleSerials: readonly (readonly [group: number, shots: number[], hits: number[], skills: number[]])[] = [
  [1, [1], [1], [1]],
  [2, [1], [1], []],
  [3, [1], [1], []],
  [4, [1], [1], []],
  [5, [1], [1], [1]],
  [6, [1, 11], [1], []],
  [7, [1], [1], [1, 2]],
  [8, [1], [1], [1]],
  [9, [1], [1], [1]],
  [10, [1], [1], [1, 2]],
  [11, [1], [1], [1]],
  [12, [1, 11, 12], [1], [1]],
  [13, [1], [1], [1]],
  [14, [1], [1], [1, 2]],
  [15, [1], [1], [1, 2]],
  [16, [1, 11], [1], [1, 2]],
  [17, [1, 11], [1], []],
  [18, [1], [1], [1, 2, 3]],
  [19, [1], [1], [1, 2]],
  [20, [1], [1], [1, 2]],
  [21, [1, 11, 12, 101, 111], [1, 2], [1, 2]],
  [22, [1, 11, 101, 111], [1, 2], [1, 2]],
  [24, [1, 101], [1, 101], [1, 2, 3]],
  [25, [1, 11, 12, 101], [1, 101], [1, 2]],
  [26, [1, 2, 3], [1, 2], [1, 2]],
  [27, [1, 2, 11], [1, 2], [1, 2, 3, 4]],
  [28, [1, 2], [1, 2], []],
  [29, [1, 2], [1, 2], []],
  [30, [1, 2, 11], [1, 2], [1, 2, 3]],
  [31, [1, 2, 11], [1, 2], [1, 2, 3, 4, 5]],
  [32, [], [1, 2], []],
  [33, [], [1, 2], [1, 2, 3]],
  [34, [11, 12], [1, 2], [1, 2, 3]],
  [35, [1, 2], [1, 2], [1, 2, 3, 4]],
  [36, [1, 2], [1], [1, 2, 3, 4]],
  [37, [], [1], []],
  [38, [], [1], []],
  [39, [], [1], []],
  [40, [], [1], []],
  [41, [], [1], []],
]

/** What sets an effect apart: another art than the rule gives, its size, its place and its seconds. */
interface Special {
  /**
   * Replaces the path that the rule gives and is written the same way: folder and file below
   * `Role/`.
   */
  readonly art?: string
  readonly scale?: number
  readonly offset?: Vector
  /**
   * Leave it out for no fixed life; `row` drops a 0 as well.
   */
  readonly life?: number
}

/**
 * Keyed by effect id. Scale, offset and life count for that effect alone, but its art also passes
 * to the others if it leads a line of `alike`: 1214001 takes `R0141_MZ_02`, and so do 1219001,
 * 1233001 and 1236001. Board effects are not looked up here.
 */
const specials: Readonly<Record<number, Special>> = {
  1002001: { art: 'R0141__Skill/R0141_MZ_01', scale: 3 },
  1003001: { scale: 0.8 },
  1005001: { art: 'R0051__Skill/R0051_SF', offset: { x: 0, y: 70, z: 0 } },
  1008001: { art: 'R0081__Skill/R0081_SF', offset: { x: 0, y: 30, z: 0 } },
  1010001: { art: 'R0101__Skill/R0101_SF' },
  1016011: { scale: 0.2 },
  1017011: { scale: 0.5 },
  1019001: { art: 'R0191__Skill/R0191_SF', scale: 0.8, offset: { x: 0, y: 0, z: 0 } },
  1021011: { art: 'R0211__Skill/R0211_DD', scale: 0.2 },
  1021111: { art: 'R0213__Skill/R0213_DD', scale: 0.2 },
  1022011: { art: 'R0221__Skill/R0221_DD', scale: 0.2 },
  1022111: { art: 'R0223__Skill/R0223_DD', scale: 0.2 },
  1027011: { art: 'R0271D6__Skill/R0273_MZ_04', scale: 0.5 },
  1029001: { art: 'R0291D6__Skill/R0291_SF' },
  1029002: { art: 'R0291D6__Skill/R0293_SF' },
  1030011: { art: 'R0301D6__Skill/R030_MZ_01_JS', scale: 5 },
  1031011: { art: 'R0311D6__Skill/R031_MZ_01_JS', scale: 0.5 },
  1034012: { art: 'R0341D6__Skill/R034_MZ_04_01', life: 1 },
  1132001: { art: 'R0321D6__Skill/R0321_SF', scale: 1.5 },
  1133001: { art: 'R0331D6__Skill/R0331_SF' },
  1133002: { art: 'R0331D6__Skill/R0333_SF' },
  1207002: { scale: 1.5 },
  1214001: { art: 'R0141__Skill/R0141_MZ_02' },
  1214002: { art: 'R0141__Skill/R0141_MZ_01', scale: 1.5 },
  1230002: { art: 'R0301D6__Skill/R030_MZ_03', scale: 2 },
  1230003: { art: 'R0301D6__Skill/R030_MZ_02' },
  1231002: { art: 'R0311D6__Skill/R031_MZ_05', scale: 0.3 },
  1231005: { art: 'R0311D6__Skill/R031_MZ_02' },
  1233003: { scale: 0.6 },
  1235003: { art: 'R0351D6__Skill/R035_MZ_03_01', life: 1 },
  1235004: { art: 'R0351D6__Skill/R035_MZ_03_02', scale: 5 },
  3101002: { offset: { x: 10 } },
  3102002: { offset: { x: 25, y: 70 }, life: 1.5 },
  3104001: { scale: 1 },
  3201001: { art: 'H001__Skill/H001_MZ_03_SF', offset: { y: 300 } },
  3201002: { art: 'H001__Skill/H001_MZ_04', offset: { y: -500 } },
  3201003: { art: 'H002__Skill/H002_MZ_01' },
  3201004: { art: 'H002__Skill/H002_MZ_02' },
  3202001: { life: 1 },
  3202002: { life: 1 },
  3202003: { life: 1 },
  3202005: { art: 'H002__Skill/H002_MZ_05_X', life: 2 },
  3301004: { scale: 0.7 },
  3301007: { scale: 0.7 },
  9200012: { art: 'BOSS__Skill/BOSS_MZ_02', scale: 0.5 },
}

/** Effects that look alike: all of a line have the art of its first. */
const alike: readonly (readonly [first: number, ...others: number[]])[] = [
  // Marks of one state: burn, slow, poison, imprisonment, stun, freeze, bleeding, fear, paralysis.
  [1201001, 1207001, 1225001],
  [1210001, 1218001, 1221002, 1224001, 1231001],
  [1214001, 1219001, 1233001, 1236001],
  [1208001, 1212001, 1233002, 1235001],
  [1205001, 1210002, 1231003],
  [1216002, 1218002, 1221001],
  [1209001, 1220002, 1227002],
  [1215002, 1224002, 1227003],
  [1230001, 1236004],
  // Hits of one element.
  [1101001, 1107001],
  [1112001, 1120001],
  [1137001, 1139001],
  [1116001, 1118001],
  [1105001, 1117001],
  [1102001, 1114001],
  [1106001, 1115001],
  [1109001, 1138001],
  [1103001, 1113001],
  [1110001, 1141001],
]

/** Effects outside the fighters' folders, with their art, and seconds where they have a fixed life. */
const boardEffects: readonly (readonly [id: number, name: string, art: string, life?: number])[] = [
  [5000001, '点击', 'Jiemian_jmtx_Skill/Jiemian_jmtx09'],
  [5000002, '英雄上场', 'Jiemian_jmtx_Skill/Jiemian_jmtx06_01'],
  [5000003, '英雄离场', 'Jiemian_jmtx_Skill/Jiemian_jmtx06_02'],
  [5000004, '伙伴消失', 'Zhandou_xiaoshi_Skill/Zhandou_xiaoshi'],
  [5000005, '伙伴出现', 'Zhandou_xiaoshi_Skill/Zhandou_chuxain'],
  [5000006, '战斗开始', 'Zhandou_kaishi_Skill/Zhandou_kaishi_jian'],
  [5000007, '迷宫开格', 'Jiemian_213_Skill/Jiemian_213_08'],
  [9000001, '怪物倒下', 'Guaiwu_siwang_Skill/Guaiwu_siwang', 1.5],
]

/** The effects of each hero and their files. */
const heroEffects: readonly (readonly [id: number, hero: number, file: string])[] = [
  [3001001, 1, 'H001_DD'],
  [3002001, 2, 'H002_DD'],
  [3101001, 1, 'H001_PG'],
  [3101002, 1, 'H001_SF'],
  [3101003, 1, 'BZ_H001'],
  [3102001, 2, 'H002_PG'],
  [3102002, 2, 'H002_SF'],
  [3102003, 2, 'BZ_H002'],
  ...[3, 4, 5].flatMap((hero) =>
    [`H00${hero}_DD`, `H00${hero}_PG`, `BZ_H00${hero}`].map(
      (file, k) => [3100001 + hero * 1000 + k, hero, file] as const,
    ),
  ),
  [3201001, 1, 'H001_MZ_03_SF'],
  [3201002, 1, 'H001_MZ_04'],
  [3201003, 1, 'H001_MZ_01'],
  [3201004, 1, 'H001_MZ_02'],
  [3202001, 2, 'H002_MZ_01'],
  [3202002, 2, 'H002_MZ_02'],
  [3202003, 2, 'H002_MZ_03'],
  [3202004, 2, 'H002_MZ_04'],
  [3202005, 2, 'H002_MZ_05_X'],
  [3202006, 2, 'H002_MZ_06'],
]

/** The spells that all heroes share: look, hit and blast of fire, ice, lightning and laser, then three marks. */
const sharedSpells = [
  ...['DD_01_DD', 'DD_01_PG', 'BZ_01'],
  ...['DD_02_DD', 'DD_02_PG', 'BZ_02'],
  ...['DD_04_SF', 'BZ_04'],
  ...['DD_03_DD', 'DD_03_PG', 'BZ_03'],
  ...['MZ_01', 'MZ_02', 'MZ_03'],
]

/**
 * The stage between the lists and the finished rows: `art` is what the rule gives, before
 * `specials` and `alike` have their say.
 */
interface Effect {
  readonly id: number
  readonly owner: string
  readonly art: string
}

/** The folder and file of a role's effect: looks from fight level 4 on, and later ones, are variants of the first. */
function roleArt(group: number, family: 'DD' | 'PG' | 'MZ', serial: number): string {
  const no = String(group).padStart(3, '0')
  const isSecondLook = serial > 100
  // These groups have `D6` in their folders and no digit after the group in their skill files:
  // group 5 has `R0051__Skill/R0051_MZ_01`, group 31 has `R0311D6__Skill/R031_MZ_01`.
  const isLate = group >= 26 && group <= 36
  const folder = `R${no}${isSecondLook ? 3 : 1}${isLate ? 'D6' : ''}__Skill`
  // A skill's serial numbers the file itself and not a variant, so the steps below do not apply.
  // The fixed 0 suits serials up to 9.
  if (family === 'MZ') return `${folder}/R${no}${isLate ? '' : 1}_MZ_0${serial}`
  // Takes off the 100 of the second look, so 111 counts as 11 and 101 as 1.
  const plain = serial % 100
  const splash = plain > 10 ? `_JS${plain > 11 ? '_02' : ''}` : `_${family}`
  // Plain serials 1, 2 and 3 become variants 1, 3 and 5. So 1026003 is `R0261D6__Skill/R0265_DD`,
  // 1021101 is `R0213__Skill/R0213_DD` and 1012012 is `R0121__Skill/R0121_JS_02`.
  const variant = isSecondLook ? 3 : plain > 10 ? 1 : plain * 2 - 1
  return `${folder}/R${no}${variant}${splash}`
}

function roleEffects([group, ...serials]: (typeof roleSerials)[number]): Effect[] {
  // The first role of the group lends its name; a group without a role gets a blank owner and does
  // not stop the build.
  const owner = RoleTypeConfig.config.find((role) => role.group_id === group)?.name ?? ''
  const families = ['DD', 'PG', 'MZ'] as const
  // The serial lists must stand in the order of `families`, because k picks both the list and the
  // hundred thousands of the id.
  return families.flatMap((family, k) =>
    serials[k].map((serial): Effect => {
      // Hits have k = 1, so serial 2 of group 21 gives 1000000 + 100000 + 21000 + 2 = 1121002.
      return { id: 1000000 + k * 100000 + group * 1000 + serial, owner, art: roleArt(group, family, serial) }
    }),
  )
}

/**
 * Shared spells take their ids by place: `DD_04_SF` stands seventh and gets 3301007, which
 * `BulletTypeConfig` names as a hit. A file put in before it would shift that id and those after
 * it, so new ones belong at the end.
 */
const listEffects = (): Effect[] => [
  ...roleSerials.flatMap(roleEffects),
  ...heroEffects.map(([id, hero, file]) => {
    // Hero numbers start at 1 and places at 0. This relies on the heroes standing in order in
    // their config; a number beyond its end throws.
    return { id, owner: HeroTypeConfig.config[hero - 1].name, art: `H00${hero}__Skill/${file}` }
  }),
  ...sharedSpells.map((file, k) => ({ id: 3301001 + k, owner: '英雄法术', art: `TY__Skill/${file}` })),
  ...range(1, 12).map((no) => {
    // Number 4 gives 9200004 and `BOSS_MZ_04`.
    return { id: 9200000 + no, owner: '领主', art: `BOSS__Skill/BOSS_MZ_${String(no).padStart(2, '0')}` }
  }),
]

function row(id: number, name: string, path: string, { scale, offset, life }: Special = {}): EffectRow {
  return {
    type_id: id,
    node_eff_name: name,
    eff_path: path,
    eff_scale: scale ? { x: scale, y: scale } : {},
    eff_off_set: offset ?? {},
    eff_angles: {},
    ...(life && { max_life: life }),
  }
}

function makeRows(): EffectRow[] {
  const effects = listEffects()
  // Special art goes in here, before the loans, so that `alike` can pass it on.
  const ownArt = new Map(effects.map(({ id, art }) => [id, specials[id]?.art ?? art]))
  // Loans do not chain: what the first of a line lends is its own art, even if it borrows in
  // another line.
  const borrowedArt = new Map(alike.flatMap(([first, ...others]) => others.map((id) => [id, ownArt.get(first)])))
  return [
    ...effects.map(({ id, owner }) => {
      // Borrowed art wins over a special one of the same effect.
      const path = borrowedArt.get(id) ?? ownArt.get(id) ?? ''
      // Joins the owner with the file in use: 1219001 keeps the owner of group 19 but is named
      // after `R0141_MZ_02`, which it borrows.
      return row(id, `${owner} ${path.slice(path.indexOf('/') + 1)}`, `Role/${path}`, specials[id])
    }),
    ...boardEffects.map(([id, name, art, life]) => row(id, name, `chessboard/${art}`, { life })),
  ]
}

/** Every visual effect of fights, boards and screens. */
export const EffectInfo = makeTable('EffectInfo', makeRows, 'Effect')
