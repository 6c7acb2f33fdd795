/** The value at `x` on the straight lines through some points, given with x rising. */
export function interpolate(points: readonly (readonly [x: number, y: number])[], x: number): number {
  const next = Math.max(1, points.findIndex((point) => point[0] >= x))
  const from = points[next - 1]
  const to = points[next]
  return from[1] + ((to[1] - from[1]) * (x - from[0])) / (to[0] - from[0])
}
