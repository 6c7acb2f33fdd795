/*
 * Rates picks by simulated fights, turning what a pick gains into a percentage of extra attack.
 * For each role group, RolePicks first searches how tough the monsters of each fight must be for
 * the role without picks. Every measurement waits for that, then plays the same fights and seeds,
 * so that only picks, partners or attack differ. The battles run through the workers, and the
 * table is printed once all roles are done.
 */
import { hasItsState } from '../../common/battle/picks/StateRules'
import { DBData } from '../../common/DBData'
import { describeSkill, unlockedSkills } from '../../common/inventory/SkillRules'
import type { PickTrial } from './measurePick'
import { fights, type RoleCard } from './measureRole'
import { average, printTable } from './print'
import type { Workers } from './Workers'

const SEEDS = 12
/** The monsters are as tough as it takes for so much of them to be beaten without any pick. */
const SHARE = 0.6
const HALVINGS = 6
/** What a pick is measured against, in percent of the role's attack. */
const MEASURE = 30

/** Prints what each pick is worth: as much as so many percent more attack for its role. */
export async function comparePicks(workers: Workers, groups: readonly number[]): Promise<void> {
  const all = [...DBData.getRoleTypeConfig().values()].map(({ group_id }) => group_id)
  const rows = await Promise.all((groups.length > 0 ? groups : all).map((group) => new RolePicks(workers, group).compare()))
  printTable([['role', 'pick', 'worth (%)', 'with', 'name and text'], ...rows.flat()])
}

class RolePicks {
  private readonly card: RoleCard
  private readonly picks: readonly number[]
  private readonly known = new Map<string, Promise<number>>()
  private readonly trials: Promise<readonly Pick<PickTrial, 'stageId' | 'days' | 'toughness'>[]>

  constructor(private readonly workers: Workers, group: number) {
    const [quality, level] = group <= 8 ? [3, 40] : group <= 20 ? [5, 60] : [8, 110]
    this.card = { group, quality, level }
    this.picks = unlockedSkills(DBData.getRoleConfigById(DBData.getRoleFightTypeId(group, quality, level))!.skill_list, level)
    // The search begins at once and reads card, which therefore has to be set before. All
    // measurements await this one promise, so it runs once per role.
    this.trials = Promise.all(fights.map(async ([stageId, days]) => ({ stageId, days, toughness: await this.findToughness(stageId, days) })))
  }

  compare(): Promise<(string | number)[][]> {
    return Promise.all(this.picks.map(async (pick) => {
      const [learned, partner] = this.needs(pick)
      // The three other places of every four are filled in turn, so the partner gets a quarter of
      // the board, as much as the role itself.
      const partners = [1, partner, 1]
      const [without, stronger, having] = await Promise.all([
        this.measure(partners, learned), this.measure(partners, learned, MEASURE), this.measure(partners, [...learned, pick]),
      ])
      // If the share is 0.60 without the pick, 0.70 with 30 percent more attack and 0.65 with the
      // pick, the pick is worth 30 * 0.05 / 0.10 = 15.
      const worth = (MEASURE * (having - without)) / (stronger - without)
      const company = [...learned, ...(partner > 1 ? [`role ${partner}`] : [])].join(' ')
      return [this.card.group, pick, worth.toFixed(1), company, `${DBData.getAllSkillTypeConfig().get(pick)!.name}：${describeSkill(pick).text}`]
    }))
  }

  /** The picks that must come first, and a role that causes the state which the pick waits for. */
  private needs(pick: number): [learned: readonly number[], partner: number] {
    const earlier = DBData.getAllSkillTypeConfig().get(pick)!.pre_skilltype_id
    // Follows the chain to its start, the earliest first: if C needs B and B needs A, C gets [A,
    // B].
    const learned = earlier ? [...this.needs(earlier)[0], earlier] : []
    const { group, quality, level } = this.card
    const typeOf = (role: number) => DBData.getRoleFightTypeId(role, quality, level)
    if (hasItsState(pick, [typeOf(group)], learned)) return [learned, 1]
    // Another pick of the same role goes before a foreign partner, which would change the board as
    // well.
    const own = this.picks.find((other) => other !== pick && hasItsState(pick, [], [other]))
    if (own) return [[...learned, own], 1]
    return [learned, [...DBData.getRoleTypeConfig().values()].find(({ group_id }) => hasItsState(pick, [typeOf(group_id)], []))?.group_id ?? 1]
  }

  private measure(partners: readonly number[], learned: readonly number[], attack = 0): Promise<number> {
    const key = JSON.stringify([partners, learned, attack])
    const share = this.known.get(key) ?? this.trials.then(async (trials) => average(await Promise.all(trials.flatMap((trial) => {
      return Array.from({ length: SEEDS }, (_, seed) => this.workers.run('measurePick', { ...this.card, ...trial, partners, learned, attack, seed }))
    }))))
    // The promise is stored before it settles, so picks that are compared at the same time share
    // one series of 3 fights with 12 seeds, 36 battles.
    this.known.set(key, share)
    return share
  }

  private async findToughness(stageId: number, days: number): Promise<number> {
    let [low, high] = [0, 12]
    // Searches the exponent, not the factor: six halvings narrow 0 to 12 down to 0.1875. The first
    // try is 2 ** 6 = 64 times; if more than 0.6 is beaten there, 2 ** 9 = 512 follows.
    for (let step = 0; step < HALVINGS; step++) {
      const middle = (low + high) / 2
      const share = await this.workers.run('measurePick', { ...this.card, partners: [1], learned: [], stageId, days, seed: 1, toughness: 2 ** middle })
      if (share > SHARE) low = middle
      else high = middle
    }
    return 2 ** ((low + high) / 2)
  }
}
