/*
 * Sets up the account that other samples build on: a player with a bag, a first team and opened
 * stages. The functions feed the singletons through the calls that take server data, and open no
 * screen, so they have to run before the screen that shows them.
 */
import { UserPropIds } from '../../../common/account/UserConst'
import { DBData } from '../../../common/DBData'
import { BagItemIdx, BagSubType, BagType } from '../../../common/inventory/BagConst'
import { CardType } from '../../../common/inventory/CardConst'
import { CommonDBData } from '../../../common/inventory/CommonDBData'
import { ItemTypeId } from '../../../common/inventory/ItemConst'
import { item } from '../../../common/items'
import { range } from '../../../common/range'
import { packValues } from '../../../protocol/values'
import { UserData } from '../../account/UserData'
import { BagNetMsgManager } from '../../inventory/BagNetMsgManager'
import { CardData } from '../../inventory/CardData'
import { HeartBeat } from '../../net/HeartBeat'
import { StageData } from '../../stages/StageData'

const { COIN, DIAMOND, ENERGY, FRUIT_MACHINE_COIN, FRUIT_MACHINE_SCORE, TOWER_TICKET, WORLD_BOSS_TICKET } = ItemTypeId
const bag: readonly (readonly [ItemTypeId, number])[] = [
  [COIN, 999_900], [DIAMOND, 1255], [ENERGY, 27], [FRUIT_MACHINE_COIN, 12], [FRUIT_MACHINE_SCORE, 1260], [TOWER_TICKET, 3], [WORLD_BOSS_TICKET, 5],
]

/** Somebody who has played for some days, with the longest name. */
export function showPlayer(): void {
  // The energy timer ends 269 seconds after the current server time, so a countdown has something
  // to show. Rounding down keeps the stored time whole.
  const values = packValues({
    [UserPropIds.level]: 9,
    [UserPropIds.energy_recover_time]: Math.floor(HeartBeat.GetInstance().serverTime) + 269,
  })
  UserData.GetInstance().setUserInfo({ name: '小南瓜的大农场', serverID: 1, serverName: '', values })
  // The id is written after the spread so that it replaces any that `item` sets. Ids run from 1 to
  // 7, one for each entry of `bag`.
  const items = bag.map(([typeId, count], index) => ({ values: packValues({ ...item(typeId, count), [BagItemIdx.id]: index + 1 }) }))
  BagNetMsgManager.GetInstance().onSendBagItems({ bagType: BagType.TYPE_PROP, items })
}

/** Puts the first formation together: the hero and his four roles. */
export function showTeam(): void {
  // The cards come from the game's own starting group, so the team follows the config. Every type
  // id in it must be in the base table, or reading `type` fails.
  const cards = CommonDBData.GetInitCardTypeGroup().map((typeId, slot) => {
    const { type, group_id } = DBData.getCardTypeBaseConfig().get(typeId)!
    const sub_type = type === CardType.Hero ? BagSubType.HERO_CARD : BagSubType.ROLE_CARD
    // The id is the slot plus 1, which the formation below relies on.
    return { values: packValues({ ...item(typeId, 1, 2), [BagItemIdx.id]: slot + 1, [BagItemIdx.sub_type]: sub_type, [BagItemIdx.group_id]: group_id, [BagItemIdx.level]: 25 }) }
  })
  BagNetMsgManager.GetInstance().onSendBagItems({ bagType: BagType.TYPE_CARD, items: cards })
  // Names the cards by the ids just sent to the bag: slot 0 is card 1. The bag therefore has to be
  // filled first.
  CardData.GetInstance().setFightCardList(cards.map((_, slot) => slot + 1))
}

/** The stages of one type, of which so many have opened. */
export function openStages(stageType: number, unlocked: number): void {
  // The stages opened are all untouched: day 0 and no day gift taken.
  const stageData = range(1, unlocked).map((stageID) => ({ stageID, stageDay: 0, dayGift: [] }))
  // The list handed over holds this one stage type and no other.
  StageData.GetInstance().setAllStageData({ stageData: [{ stageType, fightTimes: 0, stageData }] })
}
