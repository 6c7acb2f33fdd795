import { Animation, type Clip } from '../../engine/Animation'
import { part } from '../../engine/jsxRuntime'
import { Sprite } from '../../engine/visuals'

/** Mostly at rest, so that equal ones are found at a glance. */
const idle: Clip = {
  name: 'Idle',
  duration: 4,
  wrap: 'loop',
  tracks: [
    { field: 'scaleY', keys: [[0, 1, 'smooth'], [0.12, 0.92, 'smooth'], [0.3, 1.05, 'smooth'], [0.5, 1], [4, 1]] },
    { field: 'scaleX', keys: [[0, 1, 'smooth'], [0.12, 1.05, 'smooth'], [0.3, 0.97, 'smooth'], [0.5, 1], [4, 1]] },
  ],
}

/** Swells, trembles and bursts. */
const attack: Clip = {
  name: 'Attack',
  duration: 0.8,
  tracks: [
    { field: 'scaleX', keys: [[0, 1, 'quadOut'], [0.15, 1.2], [0.6, 1.25, 'quadOut'], [0.75, 1.6], [0.8, 0]] },
    { field: 'scaleY', keys: [[0, 1, 'quadOut'], [0.15, 1.2], [0.6, 1.25, 'quadOut'], [0.75, 1.6], [0.8, 0]] },
    { field: 'angle', keys: [[0.1, 0], [0.18, 9], [0.26, -9], [0.34, 10], [0.42, -10], [0.5, 11], [0.58, -11], [0.65, 0]] },
  ],
}

/** A small fighter of the board: "Pos" moves, "Rmage" is its picture. */
export function RoleFigure({ name, picture }: { name: string; picture: string }) {
  return (
    <node name={name}>
      <node name="Pos" parts={[part(Animation, { clips: [idle, attack], defaultClip: idle, playOnLoad: true })]}>
        <Sprite name="Rmage" frame={picture} />
      </node>
    </node>
  )
}
