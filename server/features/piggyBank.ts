import { PiggyBank } from '../../common/shop/PiggyBank'
import { PiggyBankDBData } from '../../common/shop/PiggyBankDBData'
import { piggyBankEnd } from '../../common/shop/PiggyBankRules'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import type { Player } from '../Player'

const { cl2gs } = MsgDef

/** `activeTime`: when the first diamonds came into it, in server seconds; 0 while it is empty. */
const piggyBankPart = definePart('piggyBank', () => ({ level: 1, progress: 0, activeTime: 0 }))

const isRunning = (player: Player) => player.now < piggyBankEnd(player.read(piggyBankPart).activeTime)
const send = (player: Player) => player.send(cl2gs.sc_piggy_bank_data, player.read(piggyBankPart))

/** None after the last one. */
const gradeOf = (player: Player) => PiggyBankDBData.GetPiggyBankConfig().get(player.read(piggyBankPart).level)

/** Fights fill it; for a day its grade can be bought, and then the next one begins. */
export const piggyBank: Feature = {
  name: 'piggyBank',
  sells: {
    products: PiggyBank.config.map(({ diamond_index }) => diamond_index),
    isOpen: (player, itemIndex) => gradeOf(player)?.diamond_index === itemIndex && isRunning(player),
    bought(player) {
      const state = player.change(piggyBankPart)
      Object.assign(state, { level: state.level + 1, progress: 0, activeTime: 0 })
      send(player)
    },
  },
  hears: {
    fightEnded(player, { isWin }) {
      const row = gradeOf(player)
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
