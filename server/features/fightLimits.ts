import { BattleConfig } from '../../common/battle/BattleConst'
import { RoleProperties } from '../../common/battle/FighterConst'
import { calledAtOnce } from '../../common/battle/spawn/calledAtOnce'
import { getPointList } from '../../common/battle/spawn/spawnPlan'
import { DBData } from '../../common/DBData'
import type { ItemRecord } from '../../common/inventory/BagConst'
import { StageModes } from '../../common/stages/StageModes'

/** What passes as true: days of half the shortest length, and twice the monsters that come. */
const MARGIN = 2
/** How often a boss calls others to his help: every five seconds, and one who is slowed a lot walks for fifty. */
const MOST_CALLS = 10
/** How many times the attack and speed of his cards a player's whole board does in a second, with good picks. */
const BOARD_STRENGTH = 4
/** Luck, the temple, collections and boards better than usual. */
const DAMAGE_MARGIN = 10
/** Seconds that count of a fight with the world boss, which takes 25. */
const LONGEST_FIGHT = 60

interface DayFacts {
  /** Seconds that its fight takes at least: all monsters must have come. */
  readonly time: number
  /** With those who are called. */
  readonly monsters: number
}

const known = new Map<string, DayFacts>()

function factsOf(type: number, id: number, day: number): DayFacts {
  const key = `${type}:${id}:${day}`
  let facts = known.get(key)
  if (!facts) {
    const records = getPointList(DBData.getStageConfig(type)?.get(id), day, [], () => 0)
    const arrival = Math.max(0, ...records.map(({ time, total, interval }) => time + (total - 1) * interval))
    const monsters = records.reduce((sum, { total, monsterTypeId }) => sum + total * (1 + MOST_CALLS * calledAtOnce(monsterTypeId)), 0)
    facts = { time: arrival / BattleConfig.MAX_FIGHT_SPEED, monsters }
    known.set(key, facts)
  }
  return facts
}

/** The first day of a fight that has come to this one. */
function firstDay(type: number, day: number): number {
  return StageModes[type]?.isOneDay ? day : 1
}

/** The last day, up to the one told, that can have been fought to its end in so many seconds. */
export function lastDayWithin(seconds: number, type: number, id: number, day: number): number {
  let last = firstDay(type, day) - 1
  for (let left = seconds; last < day; last++) {
    left -= factsOf(type, id, last + 1).time / MARGIN
    if (left < 0) break
  }
  return last
}

/** The kills of a fight that has come to this day, or none if they are too many. */
export function believedKills(type: number, id: number, day: number, kills: number): number {
  let monsters = 0
  for (let fought = firstDay(type, day); fought <= day; fought++) monsters += factsOf(type, id, fought).monsters
  return kills >= 0 && kills <= monsters * MARGIN ? kills : 0
}

/** More than this no fight with these cards does within so many seconds. */
export function mostDamage(cards: readonly Readonly<ItemRecord>[], seconds: number): number {
  const strengths = cards.map((card) => {
    const props = (DBData.getHeroConfig(card) ?? DBData.getRoleConfig(card))?.props
    return ((props?.get(RoleProperties.attack) ?? 0) * (props?.get(RoleProperties.attack_speed) ?? 0)) / 100
  })
  return strengths.reduce((sum, value) => sum + value, 0) * BOARD_STRENGTH * DAMAGE_MARGIN * Math.min(seconds, LONGEST_FIGHT)
}
