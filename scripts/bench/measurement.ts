/** One measured value and the most that it may be. */
export interface Measurement {
  name: string
  value: number
  unit: string
  target: number
}

export function median(values: readonly number[]): number {
  return values.toSorted((a, b) => a - b)[Math.floor(values.length / 2)]
}

/** Milliseconds that a call takes, as the median of many. */
export function timeCall(rounds: number, call: () => void): number {
  return median(Array.from({ length: rounds }, () => {
    const start = performance.now()
    call()
    return performance.now() - start
  }))
}
