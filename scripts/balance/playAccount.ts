import { DBData } from '../../common/DBData'
import type { Item } from '../../common/inventory/Bag'
import { BagItemIdx } from '../../common/inventory/BagConst'
import { configOfCard, fightTypeIdOfCard, levelCap, levelUpCost } from '../../common/inventory/CardRules'
import { canPay } from '../../common/inventory/ItemRules'
import { FightResult, StageType } from '../../common/stages/StageConst'
import { MsgDef } from '../../protocol/messages'
import { bagOf } from '../../server/features/bag'
import { getFormation } from '../../server/features/formation'
import { unlockedStages } from '../../server/features/stageProgress'
import { find, type TestClient, TestServer } from '../../tests/support/TestServer'
import type { Attempt, StageRun } from './playStage'

const { cl2gs } = MsgDef
const { id, level } = BagItemIdx
const stageType = StageType.Main

/** Between two looks whether there is energy for a fight, in seconds. */
const NAP = 60

export interface Career {
  /** The highest one that is open. */
  readonly stage: number
  /** One letter a fight: W is won, L is lost. */
  readonly fights: string
  /** Of the hero and the roles, at the end. */
  readonly levels: readonly number[]
  /** Minutes in battles. */
  readonly played: number
  /** Minutes without the energy for a fight. */
  readonly waited: number
}

/** Fights with a new account until a main stage opens, or for so many fights. All its coins go into card levels. */
export async function playAccount(goal: number, most: number, play: (attempt: Attempt) => Promise<StageRun>): Promise<Career> {
  const server = await TestServer.start()
  const client = await server.logIn()
  let fights = ''
  let played = 0
  let waited = 0
  let stage = 1
  while (stage < goal && fights.length < most) {
    const cards = await raiseCards(server, client)
    for (; !(await startFight(client, stage)); waited += NAP) server.advance(NAP)
    const [hero, ...roles] = cards.map(fightTypeIdOfCard)
    const run = await play({ stage, seed: fights.length + 1, hero: hero!, roles })
    const time = Math.ceil(run.days.reduce((sum, day) => sum + day.boardTime + day.fightTime, 0))
    server.advance(time)
    played += time
    await endFight(client, stage, run)
    fights += run.isWon ? 'W' : 'L'
    stage = await server.edit(client.playerId, (player) => unlockedStages(player, stageType))
  }
  const levels = (await formationOf(server, client)).map((card) => card[level])
  await server.close()
  return { stage, fights, levels, played: played / 60, waited: waited / 60 }
}

function formationOf(server: TestServer, client: TestClient): Promise<Item[]> {
  return server.edit(client.playerId, (player) => getFormation(player).map((itemId) => ({ ...bagOf(player).getItem(itemId)! })))
}

/** Raises the lowest card of the formation again and again, as long as there are coins. */
async function raiseCards(server: TestServer, client: TestClient): Promise<Item[]> {
  for (;;) {
    const cards = await formationOf(server, client)
    const lowest = cards.filter((card) => card[level] < levelCap(configOfCard(card))).toSorted((a, b) => a[level] - b[level])[0]
    const canRaise = lowest && (await server.edit(client.playerId, (player) => canPay(bagOf(player), levelUpCost(lowest[level]))))
    if (!canRaise) return cards
    await client.ask(cl2gs.cs_role_card_level_up, { itemID: lowest[id] })
  }
}

/** False when he is refused: the energy is spent. */
async function startFight(client: TestClient, stageID: number): Promise<boolean> {
  const answers = await client.ask(cl2gs.cs_start_fight, { stageType, stageID })
  return find(answers, cl2gs.sc_start_fight_result)?.returnCode === 0
}

async function endFight(client: TestClient, stageID: number, { isWon, dayCount }: StageRun): Promise<void> {
  const stageDay = isWon ? DBData.getStageConfig(stageType)!.get(stageID)!.days : dayCount
  const result = isWon ? FightResult.WIN : FightResult.FAIL
  const answers = await client.ask(cl2gs.cs_end_fight, { stageType, stageID, stageDay, result, killCount: 0, roleDamage: [] })
  if (find(answers, cl2gs.sc_end_fight_result)?.returnCode !== 0) throw new Error(`The end of stage ${stageID} was refused`)
}
