/** One day of a stage: which spawn points are played, how often, and how strong their monsters are. */
export interface DayPlan {
  readonly level: number
  readonly repeat_times: number
  readonly point_id_list: readonly number[]
}

/** One stage of any stage type. */
export interface WaveRow {
  readonly id: number
  readonly name: string
  /** Board moves at the start of each day. */
  readonly step: number
  /** The `Mapconfig` row whose images are drawn. */
  readonly map_id: number
  readonly days: number
  readonly day_is_boss: readonly number[]
  /** Boss days after which the board is reset. */
  readonly reset_days?: readonly number[]
  /** Hit-point multipliers of the days up to the first boss day, then up to the second, and so on. */
  readonly hp_mul_list: readonly number[]
  /** From day 1 on; it may run on past `days` with days that are never played. */
  readonly days_list: readonly DayPlan[]
}

const unusedDay: DayPlan = { level: 0, repeat_times: 0, point_id_list: [] }

/** Fills a list of day plans up to a fixed length. */
export function padDays(plans: readonly DayPlan[], length: number): DayPlan[] {
  return Array.from({ length }, (_, index) => plans[index] ?? unusedDay)
}

/** Whether the board will be laid anew after the boss of this day or of a later one; after the last day nobody needs it. */
export function hasResetAhead(stage: WaveRow | undefined, day: number): boolean {
  return stage?.reset_days?.some((reset) => reset >= day && reset < stage.days) ?? false
}
