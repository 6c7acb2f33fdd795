/** One activity of the weeks or months. */
export interface ActivityRow {
  readonly index: number
  readonly title: string
  readonly desc: string
  /** In days, for the countdown: 7 in each week and 30 in each month, since the server counts them so. */
  readonly duration: number
  /** How often it runs before the next one comes. */
  readonly loop_times?: number
  readonly task_list: readonly number[]
  readonly next_index: number
  /** The label of its gifts. */
  readonly tag_name?: string
  /** Products of the catalogue, in the order in which they are shown. */
  readonly gift_list: readonly number[]
}
