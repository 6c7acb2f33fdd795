import { MsgDef } from '../../protocol/messages'
import type { ClientSocket } from '../engine/ClientSocket'
import { AppFacade } from '../framework/AppFacade'
import { GameVars } from '../framework/GameVars'
import { GameNetWork } from '../net/GameNetWork'
import { LONGEST_WAIT } from '../net/NetConst'
import { NetMsg } from '../net/NetMsg'
import { CardData } from './CardData'
import { CardNotification } from './CardNotification'

const { cl2gs } = MsgDef

/** The requests that change cards and formation. An answer means success; what changed came before it, with the bag. */
export class CardNetMsg extends NetMsg {
  /** The formations that are still to be answered. */
  private openFormations: string[] = []
  /** When the levels were asked for that are still to come, by card; run time, the oldest first. */
  private readonly openLevels = new Map<number, readonly number[]>()
  /** The connection on which all these went out. */
  private socket: ClientSocket | null = null

  sendCardLevelUpReq(itemID: number): boolean {
    console.log('send card level up: ', itemID)
    if (!GameNetWork.GetInstance().sendRequest(cl2gs.cs_role_card_level_up, { itemID })) return false
    this.openLevels.set(itemID, [...this.findOpenLevels(itemID), GameVars.timer.getRunTime()])
    return true
  }

  /** How many levels of a card are on their way to the player. */
  countOpenLevels(itemID: number): number {
    return GameNetWork.GetInstance().checkInGame(false) ? this.findOpenLevels(itemID).length : 0
  }

  /** Without those that the server must have refused: it says nothing then. */
  private findOpenLevels(itemID: number): readonly number[] {
    this.forgetLostRequests()
    const now = GameVars.timer.getRunTime()
    return (this.openLevels.get(itemID) ?? []).filter((askedAt) => now - askedAt < LONGEST_WAIT)
  }

  sendCardQualityUpReq(mainID: number, costIDs: readonly number[]): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_role_card_quality_up, { mainID, costIDs })
  }

  sendCardReset(itemID: number): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_role_card_reset, { itemID })
  }

  sendCardResolve(itemIDs: readonly number[]): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_role_card_resolve, { itemIDs })
  }

  /** Five slots, the hero first. */
  sendSetFormationCard(itemIDs: readonly number[]): boolean {
    if (!GameNetWork.GetInstance().sendRequest(cl2gs.cs_role_set_fight_formation, { itemIDs })) return false
    this.forgetLostRequests()
    this.openFormations.push(itemIDs.join())
    CardData.GetInstance().setTempFightCardList(itemIDs)
    return true
  }

  private forgetLostRequests(): void {
    const { ws } = GameNetWork.GetInstance()
    if (ws === this.socket) return
    this.socket = ws
    this.openFormations = []
    this.openLevels.clear()
  }

  readonly onCardLevelUpRet = this.answer(cl2gs.sc_role_card_level_up_ret, (message) => {
    this.openLevels.set(message.itemID, this.findOpenLevels(message.itemID).slice(1))
    AppFacade.ins.sendNotification(CardNotification.ON_CARD_LEVEL_UP_SUCCESS, message.itemID)
  }, null, 'card level up ret: ')

  readonly onCardQualityUpRet = this.answer(cl2gs.sc_role_card_quality_up_ret, null, CardNotification.ON_CARD_QUALITY_UP_SUCCESS, 'card quality up ret: ')
  readonly onCardResetRet = this.answer(cl2gs.sc_role_card_reset_ret, null, CardNotification.ON_CARD_RESET_SUCCESS, 'reset card: ')
  readonly onCardResolveRet = this.answer(cl2gs.sc_role_card_resolve_ret, null, CardNotification.ON_CARD_RESOLVE_SUCCESS, 'resolve card: ')

  readonly onSCSendFormationIds = this.answer(cl2gs.sc_role_send_fight_formation, (message) => {
    this.forgetLostRequests()
    this.openFormations.splice(0, Math.max(0, this.openFormations.indexOf(message.itemIDs.join())) + 1)
    // The player has changed it again since then: he keeps what he sees until that is answered.
    if (this.openFormations.length > 0) return
    CardData.GetInstance().setFightCardList(message.itemIDs)
    AppFacade.ins.sendNotification(CardNotification.ON_FIGHT_CARD_LIST_UPDATE)
  }, null, 'formation ids: ')
}
