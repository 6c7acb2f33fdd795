/*
 * Builds two banks of puffs, 'left' and 'right', which the clip finds by these names and slides in
 * from 1500 units on either side as soon as the node loads. They stay closed from 0.4 to 0.6.
 */
import { Animation, type Clip } from '../../engine/Animation'
import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'

/** Clouds close over the board and part again. */
const clip: Clip = {
  name: 'transition',
  duration: 1,
  tracks: [
    { node: 'left', field: 'x', keys: [[0, -1500, 'smooth'], [0.4, -330], [0.6, -330, 'smooth'], [1, -1500]] },
    { node: 'right', field: 'x', keys: [[0, 1500, 'smooth'], [0.4, 330], [0.6, 330, 'smooth'], [1, 1500]] },
  ],
}

/**
 * Rows run from y -850 to 850. Odd ones are shifted by 90, to the left below zero, because -3 % 2
 * is -1.
 */
const puffs = [-5, -4, -3, -2, -1, 0, 1, 2, 3, 4, 5]

export function Transition() {
  return (
    <node name="Transition" parts={[part(Animation, { defaultClip: clip, playOnLoad: true })]}>
      {['left', 'right'].map((side) => (
        <node name={side}>
          {puffs.flatMap((row) => [-1, 0, 1].map((column) => (
            <Sprite frame="effect/puff" x={column * 260 + (row % 2) * 90} y={row * 170} w={460} h={400} />
          )))}
        </node>
      ))}
    </node>
  )
}
