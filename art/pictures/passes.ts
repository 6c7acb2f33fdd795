/*
 * Draws the pieces of the pass screen as SVG strings: step cards, headings, step marks, the ticket
 * with its bar, the list's fading end and the sky. A small maker inside a function fixes the
 * shape, and tables or calls supply the colours, so states of one piece stay the same size. The
 * four numbers after some drawings are insets that fit the order left, top, right, bottom; they
 * keep corners and edges out of the part that stretches. passPictures gathers everything into one
 * list.
 */
import { box, drawing, fitted, figure, gradient, layer, layered, path, picture, type Picture } from '../draw'
import { mixed, palette as c } from '../palette'

// The passes, below "pass/".

/** Halves of a step: a card with a thick lower side. */
function cards(): Picture[] {
  // Three boxes lie on each other: the full 96, one 88 high and the face, which ends at 84. What
  // stays visible below is 4 of the edge and 8 of the thick side.
  const card = (light: string, dark: string, edge: string) => drawing(96, 96, `<defs>${gradient('face', light, dark)}</defs>`
    + box(0, 0, 96, 96, 22, { fill: mixed(edge, '#5a3410', 0.25) }) + box(0, 0, 96, 88, 22, { fill: edge }) + box(4, 4, 88, 80, 18, { fill: 'url(#face)' }))
  const looks = {
    free: ['#ffffff', '#e9f5ff', '#8fc3ec'], free_ready: ['#fffdf4', '#ffeecb', '#ffab2e'], taken: ['#eee7da', '#ddd3c2', '#b3a48c'],
    gold: ['#ffedb5', '#f4d68a', '#d6a53a'], gold_ready: ['#fff3b8', '#ffd95e', '#f0a516'],
  } as const
  // The lower inset is larger than the others, 34 against 28, because it must hold the round
  // corners and the thick side too.
  return Object.entries(looks).map(([name, [light, dark, edge]]) => picture(`pass/${name}`, card(light, dark, edge), [28, 28, 28, 34]))
}

/** The names over both halves. */
function heads(): Picture[] {
  const head = (light: string, dark: string, edge: string) => drawing(96, 76, `<defs>${gradient('face', light, dark)}</defs>`
    + path('M2 76V24C2 10 10 2 24 2H72C86 2 94 10 94 24V76Z', { fill: 'url(#face)', edge, line: 4 }) + box(18, 9, 60, 5, 2.5, { fill: c.white, opacity: 0.45 }))
  // Just the upper corners are round, so 30 is needed at three sides while 4 is enough at the flat
  // lower one.
  return [picture('pass/head_free', head('#5db1ff', '#3b8ff0', '#235fae'), [30, 30, 30, 4]), picture('pass/head_gold', head('#ffdf6b', '#ffb72e', '#b5720f'), [30, 30, 30, 4])]
}

function steps(): Picture[] {
  const hexagon = (light: string, dark: string, edge: string) => drawing(80, 88, `<defs>${gradient('face', light, dark)}</defs>` + path('M40 4L76 23V65L40 84L4 65V23Z', { fill: 'url(#face)', edge, line: 6 }))
  return [picture('pass/step_on', hexagon('#ffdf6b', '#ffae22', '#a8660a')), picture('pass/step_off', hexagon('#a9bccb', '#7f95a7', '#566878'))]
}

/** What buys the gold half. */
function ticket(): Picture[] {
  const paper = `<g transform="rotate(-9 80 50)">${path('M8 14H60C60 24 74 24 74 14H152V38C142 38 142 56 152 56V84H74C74 74 60 74 60 84H8V58C18 58 18 40 8 40Z', { fill: '#ffe79a', edge: '#b5720f', line: 5 })}<path d="M108 20V78" stroke="#b5720f" stroke-width="4" stroke-dasharray="8 7"/></g>`
  const bar = `<defs>${gradient('face', '#ffd75a', '#ffa21f')}</defs>` + box(0, 0, 120, 120, 26, { fill: '#a8660a' }) + box(4, 4, 112, 100, 22, { fill: 'url(#face)' }) + box(20, 10, 80, 6, 3, { fill: c.white, opacity: 0.6 })
  // The crown is a layer of its own, so it stays upright while the paper is turned by 9 degrees;
  // it fits left of the dashed line.
  return [
    layered('pass/ticket', 160, 100, [layer(drawing(160, 100, paper)), fitted(figure('crown', 52), 28, 26, 52, 46)]),
    picture('pass/offer', drawing(120, 120, bar), [34, 34, 34, 40]),
  ]
}

/** Where the list ends: it fades into the panel's ground, which lies below the offer too. */
function end(): Picture[] {
  const fade = `<defs><linearGradient id="fade" x1="0" y1="0" x2="0" y2="1"><stop offset="0" stop-color="${c.cream}" stop-opacity="0"/><stop offset="1" stop-color="${c.cream}"/></linearGradient></defs>`
  // The fade takes the upper 44 and plain cream the rest. An upper inset of 46 keeps the fade at
  // its height, so a taller picture only gains cream.
  return [
    picture('pass/end', drawing(16, 64, `${fade}<rect width="16" height="44" fill="url(#fade)"/><rect y="44" width="16" height="20" fill="${c.cream}"/>`, { solid: true }), [4, 46, 4, 4]),
    picture('pass/gleam', drawing(90, 100, `<path d="M46 0H90L44 100H0Z" fill="#fff" fill-opacity=".5"/>`)),
  ]
}

function sky(): Picture[] {
  // Ten rays, 36 degrees apart and 0.3 radians or about 17 degrees wide. Their radius of 1100
  // exceeds the distance to the farthest corner, about 823, so no ray ends inside the picture.
  const rays = Array.from({ length: 10 }, (_, i) => {
    const at = (angle: number) => `${(360 + Math.cos(angle) * 1100).toFixed(0)} ${(700 + Math.sin(angle) * 1100).toFixed(0)}`
    return `<path d="M360 700L${at((i * Math.PI) / 5)}L${at((i * Math.PI) / 5 + 0.3)}Z" fill="#fff" fill-opacity=".22"/>`
  }).join('')
  const light = `<defs>${gradient('sky', '#6cc3f5', '#bfe9ff', '#d8f5d0')}</defs><rect width="720" height="1440" fill="url(#sky)"/>${rays}`
  return [picture('pass/sky', drawing(720, 1440, light, { solid: true, resolution: 0.5 }))]
}

export function passPictures(): Picture[] {
  return [...cards(), ...heads(), ...steps(), ...ticket(), ...end(), ...sky(), picture('pass/flags', figure('chequered-flag', 64))]
}
