/*
 * Hands out the day's awards in config order, each once the online seconds reach its row's `time`;
 * the stored index is the only progress kept here.
 */
import { UserPropIds } from '../../common/account/UserConst'
import { OnlineAwardConfig } from '../../common/lobby/OnlineAwardConfig'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'
import { addToBag, showItems } from './bag'
import { getValue, onlineSeconds, setValues } from './playerValues'

const { cl2gs } = MsgDef

/** Awards for the time that the player has been online on the day, one after the other. */
export const onlineAwards: Feature = {
  name: 'onlineAwards',
  requests: {
    [cl2gs.cs_role_get_online_award](player) {
      // The index of the last row taken is the place of the next, so rows must be numbered from 1
      // without gaps. After the last one there is no row.
      const row = OnlineAwardConfig.config[getValue(player, UserPropIds.online_award_index)]
      if (!row || onlineSeconds(player) < row.time) return
      addToBag(player, row.award)
      setValues(player, { [UserPropIds.online_award_index]: row.index })
      player.send(cl2gs.sc_role_get_online_award_ret, { awardIndex: row.index })
      showItems(player, row.award)
    },
  },

  newDay(player) {
    setValues(player, { [UserPropIds.online_award_index]: 0 })
  },
}
