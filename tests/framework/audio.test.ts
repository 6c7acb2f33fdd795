/*
 * Checks which music and effects a client plays, and that the settings outlive it in storage.
 * start makes a client, on given storage if wanted, and hands back its audio; requests take effect
 * when settle is called, so what is asked for and what is heard can be told apart.
 */
import { expect, test } from 'vitest'
import { createClient } from '../support/client'

const music = 'RawAssets/Audio/Music/music_'

async function start(storage?: Map<string, string>) {
  const client = await createClient({ storage })
  const { GameVars } = await import('../../src/framework/GameVars')
  return { client, audio: GameVars.audio }
}

test('each track is followed by one of the same place, also after a fanfare', async () => {
  const { client, audio } = await start()
  audio.playMusicInHall()
  client.settle()
  expect(client.music).toMatch(`${music}hall_`)
  audio.playMusicInBattle()
  client.settle()
  expect(client.music).toMatch(`${music}battle_`)
  audio.playMusic('music_game_win')
  client.settle()
  expect(client.music).toBe(`${music}game_win`)
  client.endMusic()
  client.settle()
  // A fanfare does not count as a place, so the music returns to that of the battle.
  expect(client.music).toMatch(`${music}battle_`)

  audio.playMusicInHall(false)
  client.settle()
  const track = client.music
  // Asking again with false must keep the hall track that is running.
  for (let times = 0; times < 20; times++) audio.playMusicInHall(false)
  client.settle()
  expect([track, client.music]).toEqual([expect.stringContaining('hall'), track])
})

test('the switches hold for all players of the device, and what loads too late is not heard', async () => {
  const { client, audio } = await start()
  audio.playClickButtonEffect()
  audio.playMusicInHall()
  // Switched off after the requests but before settle, so both sounds are still on their way and
  // must be dropped.
  audio.setMusicOn(false)
  audio.setEffectOn(false)
  client.settle()
  expect([client.music, client.sounds]).toEqual([null, []])

  const again = await start(client.storage)
  expect([again.audio.getMusicOn(), again.audio.getEffectOn()]).toEqual([false, false])
  again.audio.playMusicInHall()
  again.audio.setEffectOn(true)
  again.audio.playClickButtonEffect()
  again.client.settle()
  expect([again.client.music, again.client.sounds]).toEqual([null, ['RawAssets/Audio/Effect/effect_click_button']])
  // The hall music was asked for while music was off. It is remembered and starts now without
  // another request.
  again.audio.setMusicOn(true)
  again.client.settle()
  expect(again.client.music).toMatch(`${music}hall_`)
  again.audio.setAudioVolume(0.333)
  // Stored as a whole percentage, rounded up: 33.3 becomes 34.
  expect(client.storage.get('0_AUDIO_VOLUME')).toBe('34')
})
