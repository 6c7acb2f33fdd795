/*
 * Plays random background tracks for the hall or the battle, and short effects over them. The
 * switches and the volume are read from local storage in `onLoad`, and each setter writes its
 * value back. The current scene picks the list of tracks, and when a track ends the next is drawn
 * from that list. Sounds load through callbacks, so the switches are checked both before the load
 * and after it.
 */
import { Component } from '../engine/Component'
import { platform } from '../engine/platform'
import { AUDIO_EFFECT_PATH, AudioDefine, MUSIC_PATH } from './AudioConst'
import { CCHelper } from './CCHelper'
import { LocalStorageDefine } from './LocalStorageDefine'
import { LocalStorageHelper } from './LocalStorageHelper'

/** Which tracks play, one after another. */
const Scene = { HALL: 1, BATTLE: 2 } as const
type Scene = (typeof Scene)[keyof typeof Scene]

const { MUSIC_HALL_1, MUSIC_HALL_2, MUSIC_HALL_3, MUSIC_HALL_4, MUSIC_HALL_5, MUSIC_HALL_6 } = AudioDefine
const { MUSIC_BATTLE_1, MUSIC_BATTLE_2, MUSIC_BATTLE_3 } = AudioDefine
const tracks: Record<Scene, readonly string[]> = {
  [Scene.HALL]: [MUSIC_HALL_1, MUSIC_HALL_2, MUSIC_HALL_3, MUSIC_HALL_4, MUSIC_HALL_5, MUSIC_HALL_6],
  [Scene.BATTLE]: [MUSIC_BATTLE_1, MUSIC_BATTLE_2, MUSIC_BATTLE_3],
}

/** One track of music at a time, short effects over it, and the player's switches for both. */
export class AudioManager extends Component {
  private _isMusicOn = true
  private _isEffectOn = true
  /** From 0 to 1. */
  private _volume = 1
  private _curScene: Scene = Scene.HALL

  override onLoad(): void {
    this._isMusicOn = LocalStorageHelper.GetBoolean(LocalStorageDefine.MUSIC_SWITCH, true, false)
    this._isEffectOn = LocalStorageHelper.GetBoolean(LocalStorageDefine.AUDIO_EFFECT_SWITCH, true, false)
    this._volume = LocalStorageHelper.GetNumber(LocalStorageDefine.AUDIO_VOLUME, 100) / 100
  }

  getMusicOn(): boolean {
    return this._isMusicOn
  }

  getEffectOn(): boolean {
    return this._isEffectOn
  }

  setMusicOn(isOn: boolean): void {
    this._isMusicOn = isOn
    LocalStorageHelper.SetBoolean(LocalStorageDefine.MUSIC_SWITCH, isOn, false)
    // The scene is tracked even while music is off, so switching on in a battle starts a battle
    // track.
    if (isOn) this.playNextTrack()
    else this.stop()
  }

  setEffectOn(isOn: boolean): void {
    this._isEffectOn = isOn
    LocalStorageHelper.SetBoolean(LocalStorageDefine.AUDIO_EFFECT_SWITCH, isOn, false)
  }

  /** From 0 to 1. Holds from the next track on. */
  setAudioVolume(volume: number): void {
    this._volume = volume
    // Stored as a whole percentage, rounded up: 0.333 is kept as 34 and comes back as 0.34 in
    // `onLoad`.
    LocalStorageHelper.SetNumber(LocalStorageDefine.AUDIO_VOLUME, Math.ceil(volume * 100))
  }

  playMusic(name: string, loop = false): void {
    if (!this._isMusicOn) return
    CCHelper.LoadAudioSource(MUSIC_PATH + name, (path) => {
      // The player may have switched music off while the sound was loading.
      if (!this._isMusicOn) return
      // Whatever track was named, its end leads on to a random one of the current scene.
      platform.audio.playMusic(path, { loop, volume: this._volume, onEnd: () => this.playNextTrack() })
    })
  }

  playEffect(name: string): void {
    if (!this._isEffectOn) return
    CCHelper.LoadAudioSource(AUDIO_EFFECT_PATH + name, (path) => {
      if (this._isEffectOn) platform.audio.playEffect(path)
    })
  }

  playClickButtonEffect(): void {
    this.playEffect(AudioDefine.EFFECT_CLICK_BUTTON)
  }

  /** Unless it is forced, hall music that already plays goes on. */
  playMusicInHall(isForced = true): void {
    // The scene is HALL from the start, so an unforced call before any battle starts nothing.
    if (!isForced && this._curScene === Scene.HALL) return
    this._curScene = Scene.HALL
    this.playNextTrack()
  }

  playMusicInBattle(): void {
    this._curScene = Scene.BATTLE
    this.playNextTrack()
  }

  stop(): void {
    platform.audio.stopMusic()
  }

  private playNextTrack(): void {
    const names = tracks[this._curScene]
    // In the hall a random 0.5 gives index 3, `music_hall_4`; the same track may come twice
    // running.
    this.playMusic(names[Math.floor(platform.random() * names.length)])
  }
}
