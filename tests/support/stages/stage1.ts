import { ItemTypeId } from '../../../common/inventory/ItemConst'
import { StageType } from '../../../common/stages/StageConst'
import { readHeader } from '../../../protocol/frame'
import { unlockedStages } from '../../../server/features/stageProgress'
import type { FightResultRecord } from '../../../src/battle/records'
import type { BattleUI } from '../../../src/board/grid/BattleUI'
import { winBattle } from '../battle/winBattle'
import type { Client, ClientOptions } from '../client'
import { enterGame, findPlayerId } from '../login'
import type { TestServer } from '../TestServer'

/** The classes of the client that was made last. */
export async function modules() {
  return {
    ...(await import('../../../src/account/UserData')),
    ...(await import('../../../src/battle/field/BattleFieldManager')),
    ...(await import('../../../src/framework/LocalStorageHelper')),
    ...(await import('../../../src/inventory/BagData')),
    ...(await import('../../../src/net/GameNetWork')),
    ...(await import('../../../src/stages/StageData')),
    ...(await import('../../../src/stages/StageManager')),
  }
}

/** A new player in the first day of the first stage, the server's view of him, and the end of his fight. */
export async function startStage1(server: TestServer, account: string, options?: ClientOptions) {
  const client = await enterGame(server, { account }, options)
  const game = await modules()
  const { StageManager, BattleFieldManager } = game
  const playerId = await findPlayerId()
  StageManager.GetInstance().startFight(StageType.Main, 1)
  await client.until(() => client.screen('BattleUI'), 'the board')
  const field = BattleFieldManager.GetInstance().getCurShowBattleField()!
  return {
    client,
    field,
    ...game,
    coins: () => server.amountOf(playerId, ItemTypeId.COIN),
    unlocked: () => server.edit(playerId, (player) => unlockedStages(player, StageType.Main)),
    /** The hero falls in the fight of the day, and is offered his life. */
    async fall() {
      client.screen<BattleUI>('BattleUI')!.startEnterFight()
      await client.until(() => field.checkInFighting())
      field.onHeroDead()
      client.settle()
    },
    win() {
      server.advance(60)
      winBattle(field)
    },
  }
}

/** What the result screen was given. */
export async function resultOf(client: Client): Promise<FightResultRecord> {
  await client.until(() => client.screen('BattleSettlementWinUI'), 'the result')
  return Reflect.get(client.screen('BattleSettlementWinUI')!, '_data') as FightResultRecord
}

/** The next message with this id never reaches the client; resolved once it was lost. */
export async function loseMessage(client: Client, lostId: number): Promise<void> {
  const { GameNetWork } = await modules()
  const network = GameNetWork.GetInstance()
  const receive = network.onRealWSMessage
  let isLost = false
  network.onRealWSMessage = (bytes) => {
    if (isLost || readHeader(bytes)?.id !== lostId) receive.call(network, bytes)
    else isLost = true
  }
  await client.until(() => isLost, `message ${lostId}`)
}
