import type { Glide, Rush } from './noises'
import type { VoiceName } from './voices'

/** One part of an effect: a note by its semitone above middle C, which ends after its time or rings on, a glide or a rush of air. */
export type Piece = {
  /** Seconds from the start. */
  readonly at?: number
  readonly level?: number
} & ({ readonly note: number; readonly voice: VoiceName; readonly time?: number } | { readonly glide: Glide } | { readonly rush: Rush })

export interface Effect {
  readonly pieces: readonly Piece[]
  /** Loudness of the whole: frequent sounds are soft. */
  readonly loudness: number
  /** How much of the room is heard. */
  readonly room?: number
  /** The music steps back for it. */
  readonly leads?: boolean
  /** Its notes are steps of C major, and are moved into the key of the music that plays. */
  readonly isTuned?: boolean
}

function notes(voice: VoiceName, gap: number, pitches: readonly number[], level = 1): Piece[] {
  return pitches.map((note, index) => ({ at: index * gap, note, voice, level }))
}

/** A step of the scale whose notes all sound well together, as semitones. */
const pentatonic = (step: number) => [0, 2, 4, 7, 9][step % 5] + 12 * Math.floor(step / 5)

/** The merge of fighters: the longer the cascade, the higher it sounds. */
function merge(step: number): Effect {
  const rise = 2 ** (pentatonic(step) / 12)
  return {
    loudness: 0.14,
    room: 0.25,
    leads: true,
    isTuned: true,
    pieces: [
      // A tick and a thump, then the tones.
      { rush: { from: 9000, to: 5000, time: 0.03, attack: 0.001, thin: true }, level: 0.6 },
      { glide: { from: 170, to: 52, time: 0.16 }, level: 1 },
      { glide: { from: 260 * rise, to: 620 * rise, time: 0.14 }, level: 0.6 },
      ...notes('marimba', 0.06, [5 + step, 7 + step].map(pentatonic)),
      { at: 0.13, note: pentatonic(8 + step), voice: 'bell', level: 0.5 },
    ],
  }
}

/** What strikes a monster, by the number of its element. */
const hits: readonly (readonly Piece[])[] = [
  [{ rush: { from: 1900, to: 600, time: 0.06, attack: 0.002 } }],
  [{ rush: { from: 3200, to: 700, time: 0.1, attack: 0.003 } }],
  [{ glide: { from: 420, to: 900, time: 0.07 } }, { rush: { from: 2400, to: 1200, time: 0.07 }, level: 0.5 }],
  [{ glide: { from: 520, to: 280, time: 0.09 } }, { rush: { from: 1900, to: 600, time: 0.06 }, level: 0.8 }],
  [{ glide: { from: 300, to: 520, time: 0.05 } }, { at: 0.04, glide: { from: 380, to: 640, time: 0.05 }, level: 0.7 }],
  [{ glide: { from: 660, to: 240, time: 0.1 } }, { rush: { from: 1600, to: 500, time: 0.08 }, level: 0.5 }],
  [{ note: 31, voice: 'musicBox', time: 0.08 }, { rush: { from: 6000, to: 3000, time: 0.05, thin: true }, level: 0.4 }],
]

/** A pop, higher with each of a quick series. */
function kill(step: number): Effect {
  const pitch = 2 ** (pentatonic(step) / 12)
  return { loudness: 0.1, pieces: [{ glide: { from: 300 * pitch, to: 780 * pitch, time: 0.08 } }, { rush: { from: 2600, to: 900, time: 0.06, attack: 0.002 }, level: 0.5 }] }
}

const fightEffects: Record<string, Effect> = {
  ...Object.fromEntries(hits.map((pieces, element) => [`effect_hit${element > 0 ? `_${element}` : ''}`, { loudness: 0.06, pieces }])),
  ...Object.fromEntries([0, 1, 2, 3, 4, 5].map((step) => [`effect_kill${step > 0 ? `_${step + 1}` : ''}`, kill(step)])),
  effect_hero_hurt: {
    loudness: 0.165,
    leads: true,
    pieces: [
      { glide: { from: 190, to: 48, time: 0.24 }, level: 0.35 },
      { glide: { from: 980, to: 430, time: 0.26 } },
      { at: 0.02, glide: { from: 1470, to: 640, time: 0.2 }, level: 0.4 },
      { rush: { from: 3200, to: 900, time: 0.12, attack: 0.002 }, level: 0.7 },
    ],
  },
  // Three beats of a large drum, over a low chord.
  effect_boss_comes: {
    loudness: 0.2,
    room: 0.4,
    leads: true,
    pieces: [
      ...[0, 0.22, 0.44].flatMap((at): Piece[] => [
        { at, glide: { from: 150, to: 46, time: 0.3 } },
        { at, rush: { from: 700, to: 180, time: 0.1, attack: 0.002 }, level: 0.7 },
      ]),
      ...[-17, -11, -5].map((note): Piece => ({ note, voice: 'strings', time: 0.7, level: 0.35 })),
    ],
  },
  effect_boss_lands: {
    loudness: 0.2,
    room: 0.3,
    leads: true,
    pieces: [{ glide: { from: 130, to: 36, time: 0.4 } }, { rush: { from: 1400, to: 160, time: 0.4, attack: 0.002 }, level: 0.9 }],
  },
  effect_wave_won: {
    loudness: 0.17,
    room: 0.3,
    leads: true,
    pieces: [...notes('strum', 0.1, [7, 12, 16], 0.8), ...[12, 16, 19, 24].map((note): Piece => ({ at: 0.32, note, voice: 'harp' })), { at: 0.32, note: 31, voice: 'bell', level: 0.3 }],
  },
}

const interfaceEffects: Record<string, Effect> = {
  effect_click_button: {
    loudness: 0.08,
    pieces: [{ glide: { from: 520, to: 760, time: 0.07 } }, { note: 19, voice: 'marimba', level: 0.5 }],
  },
  effect_click_screen: { loudness: 0.05, pieces: [{ glide: { from: 700, to: 980, time: 0.06 } }] },
  effect_switch_ui: {
    loudness: 0.09,
    room: 0.15,
    pieces: [{ rush: { from: 500, to: 3200, time: 0.2, attack: 0.06 }, level: 0.5 }, ...notes('kalimba', 0.07, [7, 12], 0.7)],
  },
  effect_pop_ui: {
    loudness: 0.12,
    room: 0.15,
    pieces: [{ glide: { from: 300, to: 680, time: 0.12 }, level: 0.9 }, { at: 0.07, note: 16, voice: 'kalimba', level: 0.5 }],
  },
  effect_recv_award: {
    loudness: 0.19,
    room: 0.35,
    pieces: [...notes('kalimba', 0.09, [0, 4, 7, 12]), ...notes('bell', 0.09, [12, 16, 19, 24], 0.35), { at: 0.4, note: 16, voice: 'kalimba', level: 0.8 }, { at: 0.4, note: 28, voice: 'bell', level: 0.3 }],
  },
  effect_award_item_show: {
    loudness: 0.13,
    room: 0.25,
    pieces: [{ note: 16, voice: 'kalimba' }, { at: 0.05, note: 23, voice: 'bell', level: 0.5 }],
  },
  effect_card_lottery: {
    loudness: 0.18,
    room: 0.4,
    pieces: [
      { rush: { from: 400, to: 6000, time: 0.7, attack: 0.4 }, level: 0.4 },
      ...notes('musicBox', 0.07, [0, 4, 7, 11, 12, 16, 19, 23], 0.8),
      ...[12, 16, 19, 24].map((note): Piece => ({ at: 0.62, note, voice: 'bell', level: 0.5 })),
    ],
  },
  effect_card_level_up: {
    loudness: 0.19,
    room: 0.35,
    pieces: [
      ...notes('strum', 0.1, [0, 4, 7], 0.8),
      ...[12, 16, 19].map((note): Piece => ({ at: 0.32, note, voice: 'harp' })),
      ...notes('bell', 0.06, [24, 28, 31], 0.25).map((piece) => ({ ...piece, at: piece.at! + 0.36 })),
    ],
  },
  effect_card_quality_up: {
    loudness: 0.2,
    room: 0.4,
    pieces: [
      ...notes('harp', 0.07, [-5, 0, 4, 7, 12, 16, 19]),
      ...[0, 7, 12, 16, 19].map((note): Piece => ({ at: 0.55, note, voice: 'strings', time: 0.5, level: 0.4 })),
      ...notes('bell', 0.07, [24, 28, 31, 36], 0.25).map((piece) => ({ ...piece, at: piece.at! + 0.6 })),
    ],
  },
  effect_role_mix: merge(0),
  effect_role_great: {
    loudness: 0.17,
    room: 0.4,
    isTuned: true,
    pieces: [
      { rush: { from: 600, to: 5200, time: 0.3, attack: 0.08 }, level: 0.35 },
      ...notes('kalimba', 0.05, [12, 16, 19, 24, 28]),
      ...[24, 28, 31].map((note): Piece => ({ at: 0.28, note, voice: 'bell', level: 0.4 })),
    ],
  },
  // Dull and short, without a tone that could please.
  effect_step_wasted: {
    loudness: 0.11,
    pieces: [
      { glide: { from: 620, to: 470, time: 0.11 } },
      { rush: { from: 1800, to: 700, time: 0.05, attack: 0.002 }, level: 0.6 },
      { at: 0.11, glide: { from: 520, to: 360, time: 0.16 } },
    ],
  },
  effect_role_gone: {
    loudness: 0.1,
    pieces: [{ glide: { from: 520, to: 150, time: 0.15 }, level: 0.7 }, { rush: { from: 1500, to: 300, time: 0.22, attack: 0.02 }, level: 0.6 }],
  },
  // Two blades meet.
  effect_fight_start: {
    loudness: 0.17,
    room: 0.4,
    pieces: [
      { rush: { from: 1500, to: 6000, time: 0.14, attack: 0.06, thin: true }, level: 0.5 },
      { at: 0.12, glide: { from: 190, to: 70, time: 0.22 }, level: 0.8 },
      ...[24, 31, 35].map((note): Piece => ({ at: 0.12, note, voice: 'bell', level: 0.5 })),
      ...[0, 7, 12].map((note): Piece => ({ at: 0.14, note, voice: 'strum', level: 0.6 })),
    ],
  },
  // A short "hey there" without words.
  effect_guide_speak: {
    loudness: 0.12,
    room: 0.2,
    pieces: [
      { glide: { from: 420, to: 640, time: 0.11, attack: 0.02 } },
      { at: 0.13, glide: { from: 700, to: 560, time: 0.14, attack: 0.02 }, level: 0.9 },
      { at: 0.13, note: 19, voice: 'musicBox', level: 0.3 },
    ],
  },
  // The same for the second to the sixth merge of a cascade.
  ...Object.fromEntries([2, 3, 4, 5, 6].map((count) => [`effect_role_mix_${count}`, merge(count - 1)])),
}

/** Shots are heard many times a second: short, soft, and each fighter's own. */
function shot(loudness: number, ...pieces: Piece[]): Effect {
  return { loudness: loudness * 1.3, pieces }
}

const shots: Record<string, Effect> = {
  // A feather of fire, a puff, a ray of the moon, a lump of ice
  '01': shot(0.045, { rush: { from: 2600, to: 500, time: 0.2, attack: 0.015 } }, { glide: { from: 380, to: 220, time: 0.12 }, level: 0.3 }),
  '02': shot(0.045, { rush: { from: 2200, to: 500, time: 0.24, attack: 0.03 } }, { glide: { from: 420, to: 260, time: 0.16 }, level: 0.3 }),
  '03': shot(0.04, { note: 24, voice: 'musicBox' }, { glide: { from: 900, to: 1250, time: 0.16, attack: 0.03 }, level: 0.25 }),
  '04': shot(0.045, { note: 26, voice: 'marimba' }, { rush: { from: 5200, to: 2400, time: 0.09, thin: true }, level: 0.5 }),
  // A thump, a dart, a burst of fire, a bite
  '05': shot(0.045, { glide: { from: 620, to: 300, time: 0.14 } }, { glide: { from: 190, to: 75, time: 0.16 }, level: 0.4 }, { rush: { from: 1800, to: 600, time: 0.06 }, level: 0.6 }),
  '06': shot(0.04, { glide: { from: 760, to: 360, time: 0.1 } }, { rush: { from: 3200, to: 1400, time: 0.08, thin: true }, level: 0.3 }),
  '07': shot(0.045, { rush: { from: 900, to: 4200, time: 0.22, attack: 0.05 } }, { glide: { from: 480, to: 300, time: 0.16 }, level: 0.3 }),
  '08': shot(0.045, { glide: { from: 420, to: 170, time: 0.07 } }, { at: 0.02, note: 7, voice: 'marimba', level: 0.7 }),
  // A slash, a crackle, a knock on bamboo, a ray of light
  '09': shot(0.04, { rush: { from: 1500, to: 6000, time: 0.13, attack: 0.03, thin: true } }, { glide: { from: 900, to: 480, time: 0.08 }, level: 0.2 }),
  '10': shot(0.04, { glide: { from: 1200, to: 420, time: 0.06 } }, { at: 0.04, glide: { from: 1400, to: 500, time: 0.06 }, level: 0.7 }, { rush: { from: 6000, to: 3000, time: 0.1, thin: true }, level: 0.3 }),
  '11': shot(0.05, { note: 3, voice: 'marimba' }, { note: 15, voice: 'marimba', level: 0.4 }, { rush: { from: 1800, to: 700, time: 0.03 }, level: 0.4 }),
  '13': shot(0.04, { note: 19, voice: 'kalimba' }, { glide: { from: 620, to: 940, time: 0.09 }, level: 0.4 }),
  // Wings at night, a drop of water, a cold breath, a splash of ink, a star
  '15': shot(0.04, { rush: { from: 1800, to: 500, time: 0.2, attack: 0.05 } }, { glide: { from: 330, to: 290, time: 0.16, attack: 0.03 }, level: 0.35 }),
  '16': shot(0.05, { glide: { from: 320, to: 820, time: 0.09 } }, { at: 0.07, glide: { from: 520, to: 1000, time: 0.06 }, level: 0.4 }),
  '21': shot(0.04, { rush: { from: 3400, to: 1500, time: 0.24, attack: 0.05, thin: true } }, { note: 28, voice: 'musicBox', level: 0.3 }),
  '24': shot(0.05, { glide: { from: 760, to: 380, time: 0.12 } }, { rush: { from: 2600, to: 700, time: 0.12 }, level: 0.7 }),
  '30': shot(0.04, ...notes('musicBox', 0.035, [24, 28, 31], 0.8)),
}

/** Every short sound by its path below the folder of effects. */
export const effects: Readonly<Record<string, Effect>> = {
  ...interfaceEffects,
  ...fightEffects,
  ...Object.fromEntries(Object.entries(shots).map(([number, effect]) => [`Battle/effect_fire_r_${number}`, effect])),
}
