/** One figure of a benchmark, beside what it has to reach. */
export interface Measurement {
  name: string
  value: number
  unit: string
  /** Such as '≥ 300000' or '≤ 50'. */
  target: string
}
