/*
 * Draws the wheel of the game with its button, highlights, knobs and point symbols, and returns
 * them as one list. The slots come from the game's config, so their number sets the angles of
 * fields, lamps and highlights. One outline function serves the wheel, the running light and the
 * won slot, which keeps the three the same shape. Within a drawing later parts cover earlier ones,
 * so the order in which the strings are joined matters.
 */
import { ItemIconRootPath } from '../../common/inventory/ItemConst'
import { FruitMachine } from '../../common/missions/FruitMachineConfig'
import { circle, drawing, type Drawing, figure, fitted, gradient, layer, layered, path, picture, round, type Picture } from '../draw'
import { palette as c } from '../palette'

// The wheel of the fruit machine, below "fruit/", and the fruits that stand for points.

const { config: slots } = FruitMachine
/**
 * Radii of a slot's two edges in the units of the wheel, which is 680 wide. The hub of 180 covers
 * the inner edge, and the disc of 300 still shows around the outer one.
 */
const [INNER, OUTER] = [178, 296]
/** Half of a slot. */
const turn = Math.PI / slots.length

/** The outline of one slot; `middle` is that of the wheel, and slot 0 is at the top. */
function slot(middleX: number, middleY: number, place: number): string {
  // A side of -1 or 1 gives the left or right edge, half a slot from the middle at place * 2 *
  // turn. Sine for x and minus cosine for y make angle 0 point up and places run clockwise.
  const at = (radius: number, side: number) => {
    const angle = (place * 2 + side) * turn
    return `${round(middleX + Math.sin(angle) * radius)} ${round(middleY - Math.cos(angle) * radius)}`
  }
  // The outer arc runs clockwise and the inner one back, hence the sweep flags 1 and 0. The
  // large-arc flag of 0 holds only while a slot spans less than half a circle, so there must be
  // more than two.
  return `M${at(INNER, -1)}L${at(OUTER, -1)}A${OUTER} ${OUTER} 0 0 1 ${at(OUTER, 1)}L${at(INNER, 1)}A${INNER} ${INNER} 0 0 0 ${at(INNER, -1)}Z`
}

function wheel(): Picture[] {
  // Slots with an image are pink whatever their place; the others alternate between cream and
  // white.
  const fields = slots.map(({ img }, place) => {
    return path(slot(340, 340, place), { fill: img ? '#ffc9d9' : place % 2 ? '#ffffff' : '#fff0cf', edge: '#e9b04c', line: 4 })
  }).join('')
  // Two lamps for each slot: even places fall on the middle of a slot, odd ones on the border
  // between two. Their radius of 315 lies on the rim, between 300 and 338.
  const lamps = Array.from({ length: slots.length * 2 }, (_, place) => {
    const [x, y] = [340 + Math.sin(place * turn) * 315, 340 - Math.cos(place * turn) * 315]
    return circle(round(x), round(y), 8, { fill: place % 2 ? c.white : '#ffd54a', edge: '#8f1a1a', line: 2 })
  }).join('')
  const rim = `<defs>${gradient('rim', '#ff6b5e', '#b3202a')}${gradient('hub', '#ff5c52', '#a81823')}</defs>`
    + circle(340, 340, 338, { fill: 'url(#rim)', edge: '#7d1219', line: 6 }) + circle(340, 340, 300, { fill: '#e9b04c' })
  const hub = circle(340, 340, 180, { fill: 'url(#hub)', edge: '#e9b04c', line: 6 })
  // The face sits 6 higher than its brown base, so the base shows only below: it ends at 136 + 122
  // = 258, the face at 130 + 120 = 250.
  const button = `<defs>${gradient('face', '#ffc45a', '#f5841f')}</defs>` + circle(136, 136, 136, { fill: '#fff0b8', edge: '#d9962e', line: 6 })
    + circle(136, 136, 122, { fill: '#b55a10' }) + circle(136, 130, 120, { fill: 'url(#face)' }) + `<ellipse cx="136" cy="66" rx="78" ry="34" fill="#fff" fill-opacity=".25"/>`
  return [
    picture('fruit/wheel', drawing(680, 680, rim + fields + lamps + hub, { resolution: 1.5 })),
    picture('fruit/button', drawing(272, 272, button)),
    // Its middle lies half way between the two edges of a slot.
    picture('fruit/light', drawing(120, 136, path(slot(60, (INNER + OUTER) / 2 + 68, 0), { fill: '#ffe75e', edge: c.white, line: 6, opacity: 0.62 }))),
    picture('fruit/won', wonSlot()),
  ]
}

/** Outshines the light that runs over the slots. */
function wonSlot(): Drawing {
  // The middle radius is 237, so a wheel centre at 325 puts the middle of the slot at 88, half of
  // the height of 176. The light uses 68 for its height of 136; the larger margin here leaves room
  // for the glow.
  const outline = slot(80, (INNER + OUTER) / 2 + 88, 0)
  // The three strokes overlap, so the glow grows denser towards the outline. The widest reaches 17
  // beyond it, and the outer arc peaks at 325 - 296 = 29, so nothing is cut off at the top.
  const shine = [34, 26, 18].map((line) => `<path d="${outline}" fill="none" stroke="#ffe14a" stroke-opacity=".5" stroke-width="${line}" stroke-linejoin="round"/>`).join('')
  return drawing(160, 176, `<defs>${gradient('gold', '#ffffff', '#fff0a0')}</defs>${shine}` + path(outline, { fill: 'url(#gold)', edge: '#f08a00', line: 13 }) + path(outline, { fill: 'none', edge: c.white, line: 6 }))
}

/** The stations of the bar below the milestones. */
function knobs(): Picture[] {
  const knob = (fill: string, edge: string) => drawing(28, 28, circle(14, 14, 14, { fill, edge, line: 4 }) + circle(11, 10, 4, { fill: c.white, opacity: 0.5 }))
  return [picture('fruit/knob_on', knob('#ffc933', '#a8660a')), picture('fruit/knob_off', knob('#dcc8a0', '#96774a'))]
}

function symbols(): Picture[] {
  // The keys are points and become the end of the picture's path, as in icon_score_20.
  const fruits = { 20: 'cherries', 40: 'tangerine', 80: 'watermelon', 200: 'pineapple' }
  return Object.entries(fruits).map(([points, fruit]) => picture(`${ItemIconRootPath}icon_score_${points}`, figure(fruit, 84)))
}

export function fruitMachinePictures(): Picture[] {
  return [
    ...wheel(), ...knobs(), ...symbols(),
    layered('fruit/machine', 64, 64, [fitted(figure('slot-machine', 64), 0, 0, 64, 64)]),
    layered('fruit/shadow', 560, 60, [layer(drawing(560, 60, '<ellipse cx="280" cy="30" rx="278" ry="28" fill="#3a6a8a" fill-opacity=".25"/>'))]),
  ]
}
