/*
 * Holds the music as plain data, from which makeMusic computes the samples. A song's form strings
 * its sections together; each section gives a melody and a row of chords, and the players either
 * carry that melody or repeat a bar of their own on every chord. Time comes from counting marks
 * alone, so the rows have to agree in length. Melodies and repeated bars go through readLine,
 * which skips | and any run of white space, but chords and drum bars are split at single spaces
 * and must hold nothing else between their entries.
 */
import type { DrumName } from './drums'
import type { VoiceName } from './voices'

// Music as it is written down. A line is a row of eighth notes: a number is a step of the scale, ' and , move it an
// octave up or down, - lets the note go on, . is a rest, | only helps the eye.

export interface Section {
  /** The step on which each bar's chord stands. */
  readonly chords: string
  /**
   * The number of marks here sets the length of the whole section, for chords and drums as well.
   * Divided by the number of chords it gives the bar: in the waltz 48 marks over 8 chords make
   * bars of 6 eighths. One mark too many or too few makes the bar a fraction, and the chords drift
   * away from the tune.
   */
  readonly melody: string
}

/**
 * A melody sounds only in the sections it names, while a bar runs through all sections of the
 * form. The bar should have as many marks as each chord gets from the melody, 8 in most songs and
 * 6 in the waltz, because the next chord starts after that time whether the bar has ended or not.
 * Its steps are added to the chord: '1 5 8' on chord 4 gives steps 3, 7 and 10 counted from 0,
 * which in major are 5, 12 and 17 semitones above the first step.
 */
export interface Player {
  /** Plays the melody in these sections. */
  readonly melody?: string
  /** Repeats a bar whose steps count from the bar's chord; several numbers together sound at once. */
  readonly bar?: string
  /**
   * The voice is part of the key under which makeMusic keeps the notes it has made, so two players
   * with the same voice, such as the two harps of music_hall_3, can share samples although their
   * levels differ.
   */
  readonly voice: VoiceName
  /**
   * Applied when a note is added to the mix, to each note by itself: '135' at 0.07 adds three
   * notes of 0.07. Only the balance with the other players and the drums matters, since
   * setLoudness scales the finished mix.
   */
  readonly level: number
  /** Octaves above or below the written one. */
  readonly octave?: number
}

/**
 * The length of a track follows from form and tempo. In music_hall_1 the form ABAZ has 64 + 64 +
 * 64 + 8 = 200 eighths of 30 / 112 s, about 53.6 s, and the tail adds 2 s.
 */
export interface Song {
  /** Quarter notes a minute. */
  readonly tempo: number
  /** Semitones from middle C to the first step. */
  readonly key: number
  /**
   * Changes the scale but not how steps are written: step 3 lies 4 semitones above the first in
   * major and 3 in minor. It also counts when tuned effects are fitted to the track:
   * music_battle_1 has key -3, and -3 + 3 = 0 leaves them at their own speed.
   */
  readonly minor?: boolean
  /**
   * Names must be single characters, since the form is read one character at a time, and each one
   * used there needs an entry here. The name Z has a meaning of its own: makeMusic leaves the
   * drums out of it.
   */
  readonly sections: Readonly<Record<string, Section>>
  /** The sections in the order in which they are played. */
  readonly form: string
  /**
   * All of them start together with each section and are added to the same mix. Several may carry
   * one melody: in music_battle_3 the bell doubles the strings in A and the flute in B, an octave
   * higher.
   */
  readonly players: readonly Player[]
  /** Each drum's bar: x is a beat, o a soft one. */
  readonly drums?: Partial<Record<DrumName, string>>
  /** How much of the room is heard. */
  readonly room?: number
}

/**
 * A single chord at the end of the form makes makeMusic hold the first note of every repeated bar
 * for the whole bar, here 8 eighths. A song with bars of another length needs its own ending, as
 * the waltz has with 6 marks.
 */
const end: Section = { chords: '1', melody: "1' - - - - - - -" }

/**
 * The keys become the ends of the sound paths, and the part after the first underscore chooses the
 * loudness: music_hall_1 is found under hall, at 0.13. A new track therefore needs hall, battle or
 * game in that place, or a new entry in musicLoudness; without one the gain would not be a number.
 */
export const songs: Readonly<Record<string, Song>> = {
  // A morning in the meadow
  music_hall_1: {
    tempo: 112, key: 0, form: 'ABAZ',
    sections: {
      A: {
        chords: '1 6 4 5 1 6 5 1',
        melody: `5 - 3 - 5 - 6 5 | 3 - 1 - 2 - 3 - | 4 - 6 - 5 4 3 - | 2 - - - . 2 3 4 |
                 5 - 3 - 5 - 1' - | 6 - 5 - 3 - 5 - | 4 - 3 - 2 - 3 2 | 1 - - - - - . .`,
      },
      B: {
        chords: '4 5 3 6 4 5 1 1',
        melody: `6 - 6 5 6 - 1' - | 7 - 5 - 2' - 7 - | 5 - 3 5 7 - 5 - | 6 - - - . 5 6 1' |
                 6 - 4 - 6 - 1' - | 7 - 6 5 7 - 2' - | 1' - 5 - 3 - 5 - | 1' - - - . . . .`,
      },
      Z: end,
    },
    players: [
      { voice: 'kalimba', level: 1, melody: 'AZ', octave: 1 },
      { voice: 'flute', level: 0.42, melody: 'B' },
      { voice: 'harp', level: 0.3, bar: '1 5 8 5 3 5 8 5' },
      { voice: 'bass', level: 0.5, bar: '1 - - - 5 - 1 -', octave: -2 },
      { voice: 'pad', level: 0.07, bar: '135 - - - - - - -' },
    ],
    drums: { shaker: 'o o x o o o x o', wood: '. . . x . . x .' },
  },
  // A waltz for the afternoon
  music_hall_2: {
    tempo: 144, key: 5, form: 'ABABZ',
    sections: {
      A: {
        chords: '1 6 4 5 1 6 5 1',
        melody: `3 - 5 - 1' - | 1' - 6 - - - | 6 - 4 - 6 - | 5 - - - - - |
                 3 - 5 - 1' - | 2' - 1' - 6 - | 5 - 4 - 2 - | 1 - - - - -`,
      },
      B: {
        chords: '4 1 2 5 4 1 5 1',
        melody: `4 - 6 - 1' - | 1' - 5 - 3 - | 2 - 4 - 6 - | 5 - - - 5 - |
                 6 - 1' - 6 - | 5 - 3 - 5 - | 4 - 3 - 2 - | 1 - - - - -`,
      },
      Z: { chords: '1', melody: "1' - - - - -" },
    },
    players: [
      { voice: 'musicBox', level: 0.8, melody: 'AZ', octave: 1 },
      { voice: 'flute', level: 0.45, melody: 'B' },
      { voice: 'strum', level: 0.3, bar: '. - 358 - 358 -' },
      { voice: 'bass', level: 0.56, bar: '1 - - - - -', octave: -2 },
    ],
    drums: { shaker: '. . o . o .' },
    room: 0.2,
  },
  // By the old bridge
  music_hall_3: {
    tempo: 88, key: -5, form: 'ABAZ',
    sections: {
      A: {
        chords: '1 6 1 5 4 1 5 1',
        melody: `5, - 1 2 3 - 5 - | 6 - 5 3 5 - - - | 1' - 6 5 3 - 2 3 | 2 - - - - - 5, 6, |
                 1 - 2 - 3 5 6 - | 5 - 3 2 1 - - - | 2 - 3 5 2 - 3 2 | 1 - - - - - . .`,
      },
      B: {
        chords: '6 1 4 5',
        melody: `6 - 1' - 2' - 1' 6 | 5 - 6 5 3 - - - | 6 - 5 3 2 - 3 5 | 2 - - - - - - -`,
      },
      Z: { chords: '1', melody: '1 - - - - - - -' },
    },
    players: [
      { voice: 'harp', level: 0.8, melody: 'AZ', octave: 1 },
      { voice: 'flute', level: 0.5, melody: 'B', octave: 1 },
      { voice: 'harp', level: 0.24, bar: '1 5 8 - 5 8 9 -' },
      { voice: 'bass', level: 0.4, bar: '1 - - - - - - -', octave: -1 },
      { voice: 'pad', level: 0.08, bar: '158 - - - - - - -' },
    ],
    drums: { wood: '. . . . x . . o' },
    room: 0.24,
  },
  // On the porch
  music_hall_4: {
    tempo: 120, key: 2, form: 'ABAZ',
    sections: {
      A: {
        chords: '1 5 6 4 1 5 4 1',
        melody: `3 . 3 2 3 - 5 - | 2 . 2 1 2 - 5, - | 1 . 1 7, 1 - 3 - | 6, - 1 - 4 - 3 2 |
                 3 . 3 2 3 - 5 - | 7 - 5 - 2' - 7 - | 1' - 6 - 4 - 6 - | 5 - 3 - 1 - - -`,
      },
      B: {
        chords: '6 4 1 5 6 4 5 5',
        melody: `1' - 1' 7 6 - 3 - | 4 - 4 5 6 - - - | 5 - 5 6 5 - 3 - | 2 - - 3 5 - - - |
                 1' - 1' 7 6 - 3 - | 4 - 6 - 1' - 2' - | 7 - 5 - 6 - 7 - | 5 - - - . . . .`,
      },
      Z: end,
    },
    players: [
      { voice: 'strum', level: 0.95, melody: 'AZ' },
      { voice: 'kalimba', level: 0.9, melody: 'B', octave: 1 },
      { voice: 'strum', level: 0.24, bar: '. . 358 . . 358 . 358' },
      { voice: 'bass', level: 0.53, bar: '1 - - 1 5 - - -', octave: -2 },
    ],
    drums: { kick: 'o . . . o . . .', clap: '. . o . . . o .', shaker: 'o o o o o o o o' },
  },
  // The night light
  music_hall_5: {
    tempo: 80, key: -2, form: 'ABZ',
    sections: {
      A: {
        chords: '1 3 4 1 4 1 2 5',
        melody: `5 - 3' - 2' - 1' - | 7 - 5 - - - 6 7 | 1' - 6 - 4 - 6 - | 5 - - - 3 - - - |
                 6 - 1' - 4' - 3' - | 3' - 1' - 5 - - - | 4 - 6 - 2' - 1' - | 7 - - - - - 5 -`,
      },
      B: {
        chords: '1 3 4 1 4 5 1 1',
        melody: `5 - 3' - 2' - 1' - | 7 - 2' - 7 - 5 - | 6 - 1' - 2' 1' 6 - | 5 - 1' - 3' - - - |
                 4' - 3' - 2' - 1' - | 7 - 6 - 7 - 2' - | 1' - - - - - - - | 1' - 5 - 3 - 1 -`,
      },
      Z: end,
    },
    players: [
      { voice: 'musicBox', level: 0.9, melody: 'ABZ' },
      { voice: 'kalimba', level: 0.26, bar: "1 5 8 3' 8 5 8 5" },
      { voice: 'pad', level: 0.13, bar: '135 - - - - - - -' },
      { voice: 'bass', level: 0.36, bar: '1 - - - - - - -', octave: -1 },
    ],
    room: 0.26,
  },
  // Market day
  music_hall_6: {
    tempo: 126, key: -3, form: 'ABAZ',
    sections: {
      A: {
        chords: '1 1 4 5 1 6 5 1',
        melody: `1 3 5 3 1' - 5 - | 3 5 1' 5 3' - 1' - | 6 . 6 1' 6 - 4 - | 5 . 5 7 5 - 2 - |
                 1 3 5 3 1' - 5 - | 6 1' 3' 1' 6 - 3 - | 5 4 2 4 5 - 7 - | 1' - - . 1' . . .`,
      },
      B: {
        chords: '4 1 4 1 2 5 2 5',
        melody: `4 - 6 1' - 6 4 - | 3 - 5 1' - 5 3 - | 4 - 6 1' - 2' 1' 6 | 5 - - - 3 - 5 - |
                 2 - 4 6 - 4 2 - | 5 - 7 2' - 7 5 - | 6 - 4 - 2 - 4 6 | 5 - 5 6 7 - - -`,
      },
      Z: end,
    },
    players: [
      { voice: 'marimba', level: 1, melody: 'AZ', octave: 1 },
      { voice: 'reed', level: 0.26, melody: 'B' },
      { voice: 'marimba', level: 0.34, bar: '. 358 . 358 . 358 . 358' },
      { voice: 'bass', level: 0.56, bar: '1 - . . 5 - . .', octave: -2 },
    ],
    drums: { kick: 'o . . . o . . .', wood: '. . x . . x . .', shaker: 'o . o . o . o .' },
  },

  // To the walls
  music_battle_1: {
    tempo: 144, key: -3, minor: true, form: 'AABAZ',
    sections: {
      A: {
        chords: '1 6 3 7 1 6 7 1',
        melody: `1 - 1 2 3 - 5 - | 6 - 5 - 3 - 1 - | 3 - 3 4 5 - 7 - | 7 - 5 - 4 - 2 - |
                 1 - 1 2 3 - 5 - | 1' - 7 - 6 - 5 6 | 7 - 6 - 5 - 4 - | 5 - 3 - 1 - - -`,
      },
      B: {
        chords: '4 1 7 3 4 1 5 5',
        melody: `4 - 4 5 6 - 1' - | 1' - 7 - 5 - 3 - | 2 - 4 - 7 - 2' - | 3' - 2' - 7 - 5 - |
                 6 - 6 7 1' - 4' - | 3' - 1' - 5 - 3 - | 2 - 5 - 7 - 2' - | 5 - - - 5 6 7 -`,
      },
      Z: end,
    },
    players: [
      { voice: 'reed', level: 0.42, melody: 'AZ', octave: 1 },
      { voice: 'strings', level: 0.3, melody: 'B', octave: 1 },
      { voice: 'strum', level: 0.3, bar: '1 8 5 8 3 8 5 8' },
      { voice: 'strings', level: 0.09, bar: '135 - - - - - - -' },
      { voice: 'bass', level: 0.64, bar: '1 . 1 1 . 1 1 .', octave: -2 },
    ],
    drums: { kick: 'x . . o x . . .', snare: '. . x . . . x .', hat: 'o o o o o o o o' },
    room: 0.12,
  },
  // Run!
  music_battle_2: {
    tempo: 152, key: -8, minor: true, form: 'ABABZ',
    sections: {
      A: {
        chords: '1 7 6 7 1 7 6 5',
        melody: `1' - 5 1' - 5 1' 2' | 2' - 7 - 4 - 7 - | 3' - 2' 1' 6 - 1' - | 7 - - 6 7 - 2' - |
                 1' - 5 1' - 5 1' 2' | 4' - 3' 2' 7 - 2' - | 1' - 6 - 3 - 6 - | 5 - - - 7 - - -`,
      },
      B: {
        chords: '6 7 1 1 6 7 3 5',
        melody: `3 - 6 - 1' - 3' - | 2' - 7 - 4 - 2 - | 3 - 5 - 1' - 5 - | 3' - - 2' 1' - - - |
                 6 - 1' 3' - 1' 6 - | 7 - 2' 4' - 2' 7 - | 3' - 5' - 3' - 7 - | 2' - 7 - 5 - - -`,
      },
      Z: end,
    },
    players: [
      { voice: 'strum', level: 0.85, melody: 'AZ', octave: 1 },
      { voice: 'reed', level: 0.36, melody: 'B', octave: 1 },
      { voice: 'marimba', level: 0.36, bar: "8 5 8 3' 8 5 8 5" },
      { voice: 'strings', level: 0.1, bar: '158 - - - - - - -' },
      { voice: 'bass', level: 0.64, bar: '1 1 . 1 1 . 1 1', octave: -1 },
    ],
    drums: { kick: 'x . . x . . x .', snare: '. . x . . . x o', hat: 'x o x o x o x o' },
    room: 0.12,
  },
  // The march of the small
  music_battle_3: {
    tempo: 132, key: 2, minor: true, form: 'ABAZ',
    sections: {
      A: {
        chords: '1 4 1 5 1 4 7 1',
        melody: `1 . 1 1 5 - 5 - | 4 . 4 5 6 - 4 - | 3 . 3 4 5 - 3 - | 2 - - 1 7, - 5, - |
                 1 . 1 1 5 - 5 - | 6 - 1' - 4 - 6 - | 7 - 5 - 4 - 2 - | 1 - - - 1 2 3 4`,
      },
      B: {
        chords: '3 7 6 3 3 7 6 7',
        melody: `5 - 7 - 3' - 2' - | 2' - 7 - 4 - 7 - | 1' - 6 - 3 - 6 - | 5 - - 6 7 - 5 - |
                 5 - 7 - 3' - 5' - | 4' - 2' - 7 - 4 - | 6 - 1' - 3' - 1' - | 2' - - - 7 - 2' -`,
      },
      Z: end,
    },
    players: [
      { voice: 'strings', level: 0.32, melody: 'AZ' },
      { voice: 'flute', level: 0.42, melody: 'B' },
      { voice: 'bell', level: 0.16, melody: 'AB', octave: 1 },
      { voice: 'strum', level: 0.3, bar: '1 . 58 . 1 58 58 .' },
      { voice: 'bass', level: 0.64, bar: '1 . . 1 1 . 5 .', octave: -2 },
    ],
    drums: { kick: 'x . . . x . x .', snare: 'o o x o o . x o', hat: '. . o . . . o .' },
    room: 0.16,
  },

  music_game_win: {
    tempo: 138, key: 0, form: 'A',
    sections: {
      A: { chords: '1 4 5 1', melody: "1 1 1 5 - 3 5 - | 6 - 6 7 1' - - - | 7 - 6 7 2' - 7 - | 1' - - - - - - -" },
    },
    players: [
      { voice: 'reed', level: 0.4, melody: 'A', octave: 1 },
      { voice: 'bell', level: 0.4, melody: 'A', octave: 1 },
      { voice: 'strum', level: 0.4, bar: '135 . 8 135 . 8 135 .' },
      { voice: 'strings', level: 0.12, bar: '1358 - - - - - - -' },
      { voice: 'bass', level: 0.64, bar: '1 . 1 . 1 . 1 .', octave: -2 },
    ],
    drums: { kick: 'x . . . x . . .', snare: '. . x . . . x o', hat: 'o o o o o o o o' },
    room: 0.2,
  },
  music_game_lose: {
    tempo: 84, key: -3, form: 'A',
    sections: {
      A: { chords: '6 4 1', melody: "1' - 6 - 5 - 3 - | 4 - 3 - 2 - 6, - | 1 - - - - - - -" },
    },
    players: [
      { voice: 'flute', level: 0.5, melody: 'A' },
      { voice: 'harp', level: 0.4, bar: '1 3 5 8 - - - -' },
      { voice: 'pad', level: 0.12, bar: '135 - - - - - - -' },
      { voice: 'bass', level: 0.4, bar: '1 - - - - - - -', octave: -1 },
    ],
    room: 0.26,
  },
}
