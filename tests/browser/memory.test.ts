import type { CDPSession } from 'playwright-core'
import { afterAll, expect, test } from 'vitest'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { item } from '../../common/items'
import { grantItems } from '../../server/features/bag'
import { serveFiles } from '../../server/files'
import type { GameAccess } from '../../src/app/testAccess'
import type { BattleField } from '../../src/battle/field/BattleField'
import { BrowserGame } from '../support/browser/BrowserGame'
import { playBattle } from '../support/browser/playBattle'
import { TestServer } from '../support/TestServer'

declare const client: GameAccess
/** On the page: every battle so far, as long as anything holds it. */
declare const pastBattles: WeakRef<BattleField>[]

/** Seconds that the server has been moved on: a battle must last as long as its days. */
let skipped = 0
const server = await TestServer.start({ client: serveFiles(['dist/test', 'dist/assets']), clock: () => Date.now() / 1000 + skipped })
afterAll(() => server.close())

/** From the first stage in the hall through its first days and the result, and back. */
async function winBattle(game: BrowserGame): Promise<void> {
  await game.tap('btn_fight')
  await game.until('步数')
  await playBattle(game, 1)
  skipped += 60
  await game.page.evaluate(() => void pastBattles.push(new WeakRef(client.battles.getCurShowBattleField() as BattleField)))
  await game.winBattle()
  await game.until('btn_previous')
  await game.run(1)
  // The shop may have an offer after a battle.
  while (await game.has('btn_close')) {
    await game.tap('btn_close')
    await game.run(1)
  }
  await game.tap('btn_previous')
  await game.run(3)
}

/** What the game holds once everything that nobody needs has been collected. */
async function measure({ page, devTools }: BrowserGame): Promise<{ heap: number; counts: Record<string, number> }> {
  // The console keeps the messages that the game has logged.
  await devTools.send('Runtime.discardConsoleEntries')
  const heap = await measureHeap(devTools)
  const counts = await page.evaluate(() => {
    return { ...client.counts(), battles: pastBattles.filter((battle) => battle.deref()).length }
  })
  return { heap, counts: { ...counts, textures: await countTextures(devTools) } }
}

interface HeapSnapshot {
  snapshot: { meta: { node_fields: string[]; node_types: [string[]] } }
  /** The fields of each object, one object after the other. */
  nodes: number[]
}

/** Bytes after a collection, without the code that the browser goes on compiling as it sees fit. */
async function measureHeap(devTools: CDPSession): Promise<number> {
  let text = ''
  const collect = ({ chunk }: { chunk: string }) => { text += chunk }
  devTools.on('HeapProfiler.addHeapSnapshotChunk', collect)
  await devTools.send('HeapProfiler.takeHeapSnapshot', { reportProgress: false })
  devTools.off('HeapProfiler.addHeapSnapshotChunk', collect)
  const { snapshot: { meta }, nodes } = JSON.parse(text) as HeapSnapshot
  const [type, size] = [meta.node_fields.indexOf('type'), meta.node_fields.indexOf('self_size')]
  const code = meta.node_types[0].indexOf('code')
  let sum = 0
  for (let at = 0; at < nodes.length; at += meta.node_fields.length) if (nodes[at + type] !== code) sum += nodes[at + size]
  return sum
}

/** Those that take room on the graphics card. */
async function countTextures(devTools: CDPSession): Promise<number> {
  const { result: { objectId: prototypeObjectId = '' } } = await devTools.send('Runtime.evaluate', { expression: 'WebGLTexture.prototype' })
  const { objects: { objectId } } = await devTools.send('Runtime.queryObjects', { prototypeObjectId })
  const { result } = await devTools.send('Runtime.callFunctionOn', {
    objectId,
    functionDeclaration: `function () {
      const gl = document.querySelector('#game canvas').getContext('webgl2')
      return this.filter((texture) => gl.isTexture(texture)).length
    }`,
  })
  await devTools.send('Runtime.releaseObject', { objectId: objectId! })
  return result.value as number
}

/** Those that the first battle does not need go on coming meanwhile. */
async function waitForAllPictures({ page, devTools }: BrowserGame): Promise<void> {
  await page.waitForLoadState('networkidle')
  for (let last = -1, count = 0; count !== last;) {
    last = count
    await page.waitForTimeout(1000)
    count = await countTextures(devTools)
  }
}

test('ten battles in a row leave no more behind than the first one', async () => {
  const { playerId } = await server.logIn({ account: '4000' })
  await server.edit(playerId, (player) => grantItems(player, [item(ItemTypeId.ENERGY, 50)]))
  const game = await BrowserGame.start({ address: `http://127.0.0.1:${server.port}/` })
  await game.enterHall('4000')
  // It is the same battle each time: what is kept of it is there after the first one.
  await game.page.evaluate(() => {
    Math.random = () => 0.5
    Object.assign(window, { pastBattles: [] })
  })
  await winBattle(game)
  await waitForAllPictures(game)
  const first = await measure(game)
  for (let battle = 2; battle <= 10; battle++) await winBattle(game)
  const last = await measure(game)
  expect(last.heap / first.heap).toBeLessThan(1.1)
  // The hall may tell of something new by a dot, and a glyph may leave the card at any time; a leak shows in every battle.
  const { nodes, textures, ...counts } = last.counts
  expect(nodes! - first.counts['nodes']).toBeLessThan(9)
  expect(textures! - first.counts['textures']).toBeLessThan(5)
  expect(counts).toEqual({ ...first.counts, nodes: undefined, textures: undefined })
  expect(last.counts.battles).toBe(0)
  expect(game.errors).toEqual([])
})
