import { MallSubType } from '../../common/shop/MallConst'
import { FightResult, StageType } from '../../common/stages/StageConst'
import { MsgDef } from '../../protocol/messages'
import { TestClient } from '../../tests/support/TestClient'

const { cl2gs } = MsgDef

export interface Player {
  readonly client: TestClient
  /** The item ids of a hero and four roles. */
  readonly formation: readonly number[]
  /** Requests so far. */
  asked: number
}

export async function logIn(port: number, account: string): Promise<Player> {
  const client = await TestClient.logIn(port, { account })
  return { client, formation: (await client.next(cl2gs.sc_role_send_fight_formation)).itemIDs, asked: 0 }
}

/** Sends a request and tells, once it is answered, whether it was granted. */
type Request = (player: Player, round: number) => Promise<boolean>

const fight = { stageType: StageType.Main, stageID: 1 }

const endDay = (wave: number): Request => async ({ client }) => {
  client.send(cl2gs.cs_one_wave_end, { ...fight, wave })
  return (await client.next(cl2gs.sc_fight_data)).stageType === fight.stageType
}

/** A lost fight of five days, another formation, a card's next level, and some coins from the shop. */
const round: readonly Request[] = [
  async ({ client }) => {
    client.send(cl2gs.cs_start_fight, fight)
    return (await client.next(cl2gs.sc_start_fight_result)).returnCode === 0
  },
  ...[1, 2, 3, 4, 5].map(endDay),
  async ({ client, formation }) => {
    const roleDamage = formation.map((itemID) => ({ itemID, damage: 1000 }))
    client.send(cl2gs.cs_end_fight, { ...fight, stageDay: 4, result: FightResult.FAIL, killCount: 20, roleDamage })
    return (await client.next(cl2gs.sc_end_fight_result)).returnCode === 0
  },
  async ({ client, formation: [hero, ...roles] }, round) => {
    const itemIDs = [hero, ...(round % 2 ? roles : roles.toReversed())]
    client.send(cl2gs.cs_role_set_fight_formation, { itemIDs })
    return (await client.next(cl2gs.sc_role_send_fight_formation)).itemIDs.join() === itemIDs.join()
  },
  async ({ client, formation }, round) => {
    const itemID = formation[round % formation.length]
    client.send(cl2gs.cs_role_card_level_up, { itemID })
    return (await client.next(cl2gs.sc_role_card_level_up_ret)).itemID === itemID
  },
  async ({ client }) => {
    client.send(cl2gs.cs_mall_role_buy_item, { mallType: MallSubType.COIN, index: 1 })
    return (await client.next(cl2gs.sc_mall_role_buy_item_ret)).index === 1
  },
]

/** The player's next request, round after round; false when it is refused or stays without an answer. */
export function ask(player: Player): Promise<boolean> {
  const turn = player.asked++
  return round[turn % round.length](player, Math.floor(turn / round.length)).catch(() => false)
}
