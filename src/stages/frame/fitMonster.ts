import { pictureSize } from '../../engine/pictures'

/** How a monster's figure fills a gate or a cell: not every boss's picture is larger than those of the others. */
export function fitMonster(prefabPath: string, size: number): { scale: number; height: number } {
  const { width, height } = pictureSize(prefabPath) ?? { width: size, height: size }
  // Wide pictures leave room beside their figure.
  const scale = size / Math.max(height, Math.min(width, height * 1.15))
  return { scale, height: height * scale }
}
