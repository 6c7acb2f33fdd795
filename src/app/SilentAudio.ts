/*
 * Fulfils GameAudio without a sound: both switches read as off whatever was set, and playing,
 * stopping or setting the volume does nothing.
 */
import { Component } from '../engine/Component'
import type { GameAudio } from '../framework/GameVars'

/** Stands where the music will play. */
export class SilentAudio extends Component implements GameAudio {
  getMusicOn(): boolean { return false }
  getEffectOn(): boolean { return false }
  setMusicOn(): void {}
  setEffectOn(): void {}
  setAudioVolume(): void {}
  playMusic(): void {}
  playEffect(): void {}
  playClickButtonEffect(): void {}
  playMusicInHall(): void {}
  playMusicInBattle(): void {}
  stop(): void {}
}
