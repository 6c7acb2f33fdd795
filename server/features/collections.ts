/*
 * Pays the award of a card group's collect level when the bag shows that level as active, and
 * keeps the level in the player's part so that a second request is refused. On entering, the
 * client is told which levels are taken.
 */
import { collectionRow, isCollectLevelActive } from '../../common/cards/CollectionRules'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import { bagOf, grantItems, showItems } from './bag'

const { cl2gs } = MsgDef

/** The collect levels whose award was taken, by card group. */
const collectionsPart = definePart('collections', () => ({ taken: {} as Record<number, number[]> }))

/** Groups of cards pay an award for each of their collect levels, once. */
export const collections: Feature = {
  name: 'collections',
  requests: {
    [cl2gs.cs_get_collect_awards](player, { cardGroupID, cardGroupLevel }) {
      const row = collectionRow(cardGroupID, cardGroupLevel)
      const taken = player.read(collectionsPart).taken[cardGroupID] ?? []
      if (!row || taken.includes(cardGroupLevel) || !isCollectLevelActive(bagOf(player), cardGroupID, cardGroupLevel)) return
      // Cards that do not all fit make grantItems give nothing; the level then stays unmarked and
      // can be asked for again.
      if (!grantItems(player, row.award)) return
      player.change(collectionsPart).taken[cardGroupID] = [...taken, cardGroupLevel]
      player.send(cl2gs.sc_get_collect_awards_ret, { cardGroupID, cardGroupLevel })
      showItems(player, row.award)
    },
  },

  enter(player) {
    const groups = Object.entries(player.read(collectionsPart).taken)
    // Object keys are strings, hence Number. Here cardGroupLevel is the whole list of taken
    // levels, not a single one as in the request.
    const cardCollectDatas = groups.map(([groupId, cardGroupLevel]) => ({ cardGroupID: Number(groupId), cardGroupLevel }))
    player.send(cl2gs.sc_sync_card_collect_data, { cardCollectDatas })
  },
}
