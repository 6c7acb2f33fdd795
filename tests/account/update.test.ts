/*
 * Leads the login screen through its search for a new release, with ScriptedAssets in place of
 * network and storage. Tests alternate between goOn, which lets the assets proceed and the client
 * settle, and answer, which taps a button; in between they look at texts, written files and how
 * the game ended. The last two tests call the rules for versions, addresses, paths and sizes
 * directly.
 */
import { expect, test } from 'vitest'
import { assetRules, formatSize } from '../../src/account/login/assetRules'
import { createClient } from '../support/client'
import { remoteFile, ScriptedAssets } from '../support/ScriptedAssets'

/** The login screen on a phone that looks for new files, and what became of the game. */
async function openOnPhone(assets: ScriptedAssets) {
  const client = await createClient({ remoteAssets: assets })
  const { usePlatform } = await import('../../src/engine/platform')
  const ends: string[] = []
  usePlatform({ restart: () => void ends.push('restart'), quit: () => void ends.push('quit') })
  await client.until(() => client.screen('LoginUI'), 'the login screen')
  client.run(2)
  const goOn = () => {
    assets.goOn()
    client.settle()
  }
  const answer = (name: string) => {
    client.run(1)
    client.tap(name)
    client.run(1)
  }
  return { client, ends, goOn, answer }
}

test('a new release is offered, downloaded with its progress, and in use after a restart', async () => {
  const pictures = remoteFile('art/pictures.bin', 'p'.repeat(3072))
  const script = remoteFile('game.js', 'new'.repeat(512), { tries: ['bad'.repeat(512), 'new'.repeat(512)] })
  const assets = new ScriptedAssets('1.0.4', [script, pictures])
  const { client, ends, goOn, answer } = await openOnPhone(assets)
  // The first search happens offline, and btn_sure repeats it online. The size then offered is the
  // sum of both files: 1536 + 3072 = 4608 bytes, or 4.50KB.
  assets.isOnline = false
  goOn()
  expect(client.texts()).toContain('检测更新失败，请重试')
  assets.isOnline = true
  answer('btn_sure')
  goOn()
  expect(client.texts()).toContain('检测到游戏更新内容，是否进行更新（4.50KB），不进行更新，将无法正常进行游戏。')
  answer('更新')

  // The script arrives broken: it is asked for again when the others are there, and nothing else.
  goOn()
  expect(client.texts()).toContain('更新失败，是否重新更新？')
  answer('确定')
  goOn()
  // The broken script has the right length, 1536 bytes, but does not count as progress: 3072 of
  // 4608 bytes are 66.67%.
  expect(client.texts()).toEqual(expect.arrayContaining(['3.00KB/4.50KB', '66.67%']))
  goOn()
  expect(client.texts()).not.toContain('更新失败，是否重新更新？')
  // The pictures have arrived by now, yet nothing is written before the script is there too;
  // otherwise files of two releases could stand side by side.
  expect(assets.written.size).toBe(0)
  goOn()
  goOn()
  expect(assets.written.get('/data/vexo-remote-asset/game.js')).toBe('new'.repeat(512))
  expect(ends).toEqual([])
  client.run(1.1)
  expect(ends).toEqual(['restart'])
  expect(assets.searchPaths).toEqual(['/data/vexo-remote-asset/', '/app/'])
  expect(client.storage.get('HotUpdateSearchPaths')).toBe('["/data/vexo-remote-asset/","/app/"]')
})

test('files from or for elsewhere are never used, and who refuses an update leaves the game', async () => {
  const assets = new ScriptedAssets('1.1', [
    remoteFile('../../app/game.js', 'x'),
    remoteFile('game.js', 'x', { address: 'http://files.example/game.js' }),
  ])
  const { client, ends, goOn, answer } = await openOnPhone(assets)
  goOn()
  answer('更新')
  for (let step = 0; step < 3; step++) goOn()
  expect(assets.written.size).toBe(0)
  expect(client.texts()).toContain('更新失败，是否重新更新？')
  answer('btn_cancel')
  expect(ends).toEqual(['quit'])
})

test('the newest release goes on to the login', async () => {
  const { client, goOn } = await openOnPhone(new ScriptedAssets('1.0.3', []))
  expect(client.find('checking')).not.toBeNull()
  goOn()
  expect(client.find('checking')).toBeNull()
})

// Parts compare as numbers, so 1.9 is below 1.10. With unequal lengths the order of the arguments
// matters: local 1.2.0 equals remote 1.2, but local 1.2 is older than remote 1.2.0.
test.each([['1.2.0', '1.2', 0], ['1.2', '1.2.0', -1], ['1.2.10', '1.2.9', 1], ['1.9', '1.10', -1], ['2', '1.9.9', 1]])('release %s is to %s as %i', (local, remote, sign) => {
  expect(Math.sign(assetRules.compareVersions(local, remote))).toBe(sign)
})

test('only safe addresses and places below the storage folder are allowed', () => {
  const addresses = ['https://a.example/x', 'http://localhost:8080/x', 'http://127.0.0.1/x', 'http://a.example/x', 'http://localhost.example/x', 'file:///x', 'x']
  expect(addresses.filter(assetRules.mayFetch)).toEqual(addresses.slice(0, 3))
  const paths = ['a.js', 'a/..b/c.js', '../a.js', 'a/../../b.js', '/a.js', 'a//b.js', '..\\a.js', 'C:a.js', 'a\0.js', '']
  expect(paths.filter(assetRules.mayWrite)).toEqual(paths.slice(0, 2))
  // The unit is chosen before rounding: one byte below a megabyte still counts in KB and rounds up
  // to 1024.00.
  expect([500, 1_048_575, 1_048_576].map(formatSize)).toEqual(['0.49KB', '1024.00KB', '1.00MB'])
})
