import sharp from 'sharp'
import { figure } from './draw'
import { rasterise } from './raster'

/** In pixels: for the home screen many phones take none below 72, and show a letter instead. */
const SIZE = 144

/** The chick on the browser's tab. */
export async function drawTabIcon(): Promise<Buffer> {
  const { pixels, width, height } = await rasterise(figure('hatching-chick', SIZE), [])
  const raw = { width, height, channels: 4, premultiplied: true } as const
  return sharp(pixels, { raw }).resize(SIZE, SIZE, { fit: 'contain', background: '#0000' }).png({ palette: true }).toBuffer()
}
