import { drawing, gradient, picture, text, type Picture } from '../draw'
import { numberFontPath, numberFonts } from '../format'

/** Top, bottom and line of the digits of damage, by what caused it. */
const colors: Record<(typeof numberFonts)[number], readonly [top: string, bottom: string, line: string]> = {
  fire: ['#fff0b0', '#ff7a2e', '#8c2408'],
  water: ['#eafcff', '#4fb4ff', '#134a8f'],
  soil: ['#fff1d6', '#dd9a4e', '#633510'],
  poison: ['#f2ffd0', '#86d13c', '#2c5c0e'],
  dark: ['#f3e6ff', '#a97bff', '#3c1e7d'],
  light: ['#ffffff', '#ffd84d', '#855400'],
  crit: ['#fff7a0', '#ff3d2e', '#6e0a10'],
  bleed: ['#ffe0e4', '#ff5d7a', '#7d0f2a'],
  poisoning: ['#eaffc2', '#a4d93a', '#3c5c08'],
  burn: ['#ffe9b8', '#ff9a2e', '#8a3a05'],
}

/** Digits as high as 60 units, of which a label shows as many as its size says. */
export function numberPictures(): Picture[] {
  return numberFonts.flatMap((font) => {
    const [top, bottom, line] = colors[font]
    return [...'0123456789'].map((digit) => {
      const width = digit === '1' ? 34 : 40
      const face = `<defs>${gradient('face', top, bottom)}</defs>`
      return picture(numberFontPath(font, digit), drawing(width, 60, face + text(digit, width / 2, 47, 50, { fill: 'url(#face)', edge: line, line: 5 }), { resolution: 1.5 }))
    })
  })
}
