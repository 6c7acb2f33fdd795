import sharp from 'sharp'
import { figure } from './draw'
import { rasterise } from './raster'

/** The chick on the browser's tab. */
export async function drawTabIcon(): Promise<Buffer> {
  const { pixels, width, height } = await rasterise(figure('hatching-chick', 64), [])
  const raw = { width, height, channels: 4, premultiplied: true } as const
  return sharp(pixels, { raw }).resize(64, 64, { fit: 'contain', background: '#0000' }).png({ palette: true }).toBuffer()
}
