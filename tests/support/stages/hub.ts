import type { ItemTypeId } from '../../../common/inventory/ItemConst'
import { bagOf } from '../../../server/features/bag'
import type { Player } from '../../../server/Player'
import { winBattle } from '../battle/winBattle'
import type { Client } from '../client'
import { enterGame, findPlayerId } from '../login'
import { playOn } from '../playOn'
import type { TestServer } from '../TestServer'
import { leaveResult } from './leaveResult'
import { passStages } from './passStages'

let account = 500

/** A player who has come as far as the boss and the special stages, before their hub, or at another way from the main stages. */
export async function enterHub(server: TestServer, prepare: (player: Player) => void = () => {}, way = 'way_资源') {
  const name = String(++account)
  const client = await enterGame(server, { account: name }, { utcOffset: 0 })
  const playerId = await findPlayerId()
  const edit = <Result>(work: (player: Player) => Result) => server.edit(playerId, work)
  await edit((player) => {
    passStages(player, 4)
    prepare(player)
  })
  await playOn(client, 0.1)
  client.tap(way)
  client.run(0.5)
  return { client, account: name, edit, amountOf: (typeId: ItemTypeId) => edit((player) => bagOf(player).getItemCount(typeId)) }
}

/** Ends the open fight as if it had been fought, and goes on to what follows. */
export async function endFight(client: Client, server: TestServer, isWin: boolean, next: string): Promise<void> {
  await finishFight(client, server, isWin)
  await leaveResult(client)
  await client.until(() => client.find(next), next)
  client.run(1.1)
}

/** The same up to its result. */
export async function finishFight(client: Client, server: TestServer, isWin: boolean): Promise<void> {
  const { BattleFieldManager } = await import('../../../src/battle/field/BattleFieldManager')
  await client.until(() => client.screen('BattleUI'), 'the board')
  const field = BattleFieldManager.GetInstance().getCurShowBattleField()!
  server.advance(1000)
  if (isWin) winBattle(field)
  else field.gameOver(false)
  await client.until(() => client.find('btn_ok'), 'the result')
}
