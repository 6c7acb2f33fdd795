import { battleSamples } from './battleSamples'
import { cardSamples } from './cardSamples'
import { lobbySamples } from './lobbySamples'
import { mazeSamples } from './mazeSamples'
import { missionSamples } from './missionSamples'
import { modeSamples } from './modeSamples'
import { shopSamples } from './shopSamples'

/** Single screens with what a player may find there. */
export const samples: Readonly<Record<string, () => void>> = { ...battleSamples, ...cardSamples, ...lobbySamples, ...mazeSamples, ...missionSamples, ...modeSamples, ...shopSamples }
