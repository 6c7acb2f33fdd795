/** The value at `x` on the straight lines through some points, given with x rising; before the first and beyond the last it is theirs. */
export function interpolate(points: readonly (readonly [x: number, y: number])[], x: number): number {
  const next = points.findIndex((point) => point[0] >= x)
  if (next === 0) return points[0][1]
  if (next < 0) return points.at(-1)![1]
  const [from, to] = [points[next - 1], points[next]]
  return from[1] + ((to[1] - from[1]) * (x - from[0])) / (to[0] - from[0])
}
