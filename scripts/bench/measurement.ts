/** One measured value and the most that it may be. */
export interface Measurement {
  name: string
  value: number
  unit: string
  target: number
}
