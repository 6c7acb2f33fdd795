import { PiggyBank } from '../../common/shop/PiggyBank'
import { PiggyBankDBData } from '../../common/shop/PiggyBankDBData'
import { piggyBankEnd } from '../../common/shop/PiggyBankRules'
import { MsgDef } from '../../protocol/messages'
import type { Feature, Sale } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'

const { cl2gs } = MsgDef

/** `activeTime`: when the first diamonds came into it, in server seconds; 0 while it is empty. */
const piggyBankPart = definePart('piggyBank', () => ({ level: 1, progress: 0, activeTime: 0 }))

const isRunning = (player: Player) => player.now < piggyBankEnd(player.read(piggyBankPart).activeTime)
const send = (player: Player) => player.send(cl2gs.sc_piggy_bank_data, player.read(piggyBankPart))

const sale = (grade: number): Sale => ({
  isOpen: (player) => player.read(piggyBankPart).level === grade && isRunning(player),
  bought(player) {
    Object.assign(player.change(piggyBankPart), { level: grade + 1, progress: 0, activeTime: 0 })
    send(player)
  },
})

/** Fights fill it; for a day its grade can be bought, and then the next one begins. */
export const piggyBank: Feature = {
  name: 'piggyBank',
  sells: Object.fromEntries(PiggyBank.config.map(({ grade, diamond_index }) => [diamond_index, sale(grade)])),
  hears: {
    fightEnded(player, { isWin }) {
      const row = PiggyBankDBData.GetPiggyBankConfig().get(player.read(piggyBankPart).level)
      if (!row) return
      const gain = isWin ? row.win : row.fail
      const state = player.change(piggyBankPart)
      if (isRunning(player)) state.progress = Math.min(row.max, state.progress + gain)
      else Object.assign(state, { progress: gain, activeTime: player.now })
      send(player)
    },
  },
  enter: send,
}
