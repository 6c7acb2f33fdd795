import type { Clip } from './Animation'

// How figures move: every figure is one picture that stands on its feet, moved as a whole.

export const figureClips: readonly Clip[] = [
  {
    name: 'Stand',
    duration: 1.6,
    tracks: [
      { field: 'scaleY', keys: [[0, 1, 'smooth'], [0.8, 0.95, 'smooth'], [1.6, 1]] },
      { field: 'scaleX', keys: [[0, 1, 'smooth'], [0.8, 1.03, 'smooth'], [1.6, 1]] },
    ],
  },
  {
    name: 'Ide',
    duration: 2.4,
    tracks: [
      { field: 'angle', keys: [[0, 0, 'smooth'], [0.6, 4, 'smooth'], [1.8, -4, 'smooth'], [2.4, 0]] },
      { field: 'scaleY', keys: [[0, 1, 'smooth'], [1.2, 0.96, 'smooth'], [2.4, 1]] },
    ],
  },
  {
    name: 'Run',
    duration: 0.5,
    tracks: [
      { field: 'lift', keys: [[0, 0, 'quadOut'], [0.25, 0.1, 'smooth'], [0.5, 0]] },
      { field: 'angle', keys: [[0, 5, 'smooth'], [0.25, -5, 'smooth'], [0.5, 5]] },
    ],
  },
  {
    name: 'Attack',
    duration: 1,
    tracks: [
      { field: 'scaleY', keys: [[0, 1, 'smooth'], [0.2, 0.82, 'quadOut'], [0.4, 1.15, 'smooth'], [0.7, 1]] },
      { field: 'scaleX', keys: [[0, 1, 'smooth'], [0.2, 1.14, 'quadOut'], [0.4, 0.92, 'smooth'], [0.7, 1]] },
      { field: 'lift', keys: [[0.2, 0, 'quadOut'], [0.4, 0.12, 'smooth'], [0.7, 0]] },
    ],
  },
  {
    name: 'Die',
    duration: 0.8,
    tracks: [
      { field: 'angle', keys: [[0, 0, 'smooth'], [0.4, 80]] },
      { field: 'opacity', keys: [[0, 255], [0.4, 255], [0.8, 0]] },
    ],
  },
]
