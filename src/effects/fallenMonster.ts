/*
 * Shows a monster's burst, first as an art common to all monsters, then fitted to one of them. The
 * common art has a first picture without a frame, and takeBody fills in the monster's picture,
 * size and bits. Since effects are used again, that has to happen for every showing.
 */
import { monsterColors } from '../../art/palette'
import type { Node } from '../engine/Node'
import { type ParticleLook, Particles } from '../engine/Particles'
import { pictureSize } from '../engine/pictures'
import { parseColor } from '../engine/textLayout'
import { Sprite } from '../engine/visuals'
import type { EffectArt } from './makeEffect'
import { fadeAfter } from './strikes'

/** The picture whose place the monster's own takes. */
const BODY = '0'

/** The monster swells, bursts, and its bits fly apart. */
export const fallenMonster: EffectArt = {
  time: 0.5,
  pictures: [
    { frame: '', w: 60, moves: { scale: [[0, 1, 'quadOut'], [0.09, 1.35], [0.1, 0]] } },
    { frame: 'effect/light/hit', w: 78, color: 0xffffff, moves: { scale: [[0, 0], [0.06, 0.4, 'quadOut'], [0.13, 1.1], [0.26, 0.5]], angle: [[0, -10], [0.26, 25]], opacity: [[0, 0], [0.06, 255], [0.17, 255], [0.26, 0]] } },
    { frame: 'ui/ring', w: 110, moves: { scale: [[0, 0], [0.08, 0.4, 'quadOut'], [0.32, 1]], opacity: fadeAfter(0.14, 0.32) } },
  ],
  particles: [bits(0)],
}

function bits(color: number): ParticleLook {
  return {
    frames: ['effect/crumb_1', 'effect/crumb_2'], color, count: 9, time: 0, life: [0.3, 0.5], angle: [0, 360],
    speed: [110, 290], gravity: -420, size: [19, 8], spin: [-300, 300],
  }
}

/**
 * One look for each group, made at its first fall and shared afterwards.
 */
const looks = new Map<number, ParticleLook>()

/** Makes the art, seen at a scale, that of one monster. */
export function takeBody(art: Node, picture: string, group: number, scale: number): void {
  // makeEffect names pictures by their index, so the body must stay first in the list.
  const body = art.child('Art')?.child(BODY)
  const particles = art.getBelow(Particles)
  const size = pictureSize(picture)
  if (!body || !particles || !size) return
  // The art's scale multiplies this again: 90 wide at scale 1.5 is set as 60.
  body.setSize(size.width / scale, size.height / scale)
  body.get(Sprite)!.frame = `${picture}/struck`
  const look = looks.get(group) ?? bits(parseColor(monsterColors[group] ?? '#ffffff'))
  looks.set(group, look)
  particles.look = look
}
