import { BattleConfig } from '../../common/battle/BattleConst'
import { circle, drawing, figure, fitted, layer, path, type Drawing, type Layer } from '../draw'
import { palette as c } from '../palette'

// What a skill or a pick does is to be seen: a large sign, small ones on its corners, and the face of whose skill it is.

export const skillFolder = BattleConfig.SkillIconRootPath
export const size = 84

function drawn(shown: string | Drawing): Drawing {
  return typeof shown === 'string' ? figure(shown, size) : shown
}

export function sign(shown: string | Drawing): Layer {
  return fitted(drawn(shown), 8, 4, 66, 66)
}

/** A small sign at the upper right: what grows, or that something does. */
export function corner(shown: string | Drawing): Layer {
  return fitted(drawn(shown), 50, 0, 34, 34)
}

/** A small sign at the lower right: who or what it is about. */
export function small(shown: string | Drawing): Layer {
  return fitted(drawn(shown), 46, 46, 38, 38)
}

const up = drawing(40, 40, path('M20 3L36 21H27V36H13V21H4Z', { fill: c.green, edge: c.white, line: 4 }))
const down = drawing(40, 40, path('M20 37L36 19H27V4H13V19H4Z', { fill: c.blue, edge: c.white, line: 4 }))
const plus = drawing(40, 40, path('M14 4H26V14H36V26H26V36H14V26H4V14H14Z', { fill: c.green, edge: c.white, line: 4 }))
export const raised = layer(up, 50, 0, 0.85)
export const lowered = layer(down, 50, 0, 0.85)
export const added = layer(plus, 50, 0, 0.85)

/** Another skill that hurts more: an arrow at the sign of what that does would read as more of it. */
export function strongerBlows(shown: string | Drawing): Layer[] {
  return [fitted(figure('crossed-swords', size), 0, 2, 62, 62), small(shown), layer(up, 55, 0, 0.72)]
}

/** At the lower left, in a ring of the element's colour. */
export function faceBadge(name: string, color: string): Layer[] {
  const ground = drawing(40, 40, circle(20, 20, 20, { fill: color }) + circle(20, 20, 16.5, { fill: '#fff8e8' }))
  return [layer(ground, 0, 44), fitted(figure(name, 48, { resolution: 4 }), 6, 50, 28, 28)]
}
