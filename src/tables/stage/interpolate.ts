/** The value at `x` on the straight lines through some points, given with x rising. */
export function interpolate(points: readonly (readonly [x: number, y: number])[], x: number): number {
  const next = Math.max(1, points.findIndex((point) => point[0] >= x))
  const [fromX, fromY] = points[next - 1]
  const [toX, toY] = points[next]
  return fromY + ((toY - fromY) * (x - fromX)) / (toX - fromX)
}
