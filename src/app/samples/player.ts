import { UserPropIds } from '../../../common/account/UserConst'
import { BagItemIdx, BagType } from '../../../common/inventory/BagConst'
import { ItemTypeId } from '../../../common/inventory/ItemConst'
import { item } from '../../../common/items'
import { packValues } from '../../../protocol/values'
import { UserData } from '../../account/UserData'
import { BagNetMsgManager } from '../../inventory/BagNetMsgManager'
import { HeartBeat } from '../../net/HeartBeat'

const { COIN, DIAMOND, ENERGY, FRUIT_MACHINE_COIN, FRUIT_MACHINE_SCORE } = ItemTypeId
const bag: readonly (readonly [ItemTypeId, number])[] = [[COIN, 999_900], [DIAMOND, 1255], [ENERGY, 27], [FRUIT_MACHINE_COIN, 12], [FRUIT_MACHINE_SCORE, 1260]]

/** Somebody who has played for some days, with the longest name. */
export function showPlayer(): void {
  const values = packValues({
    [UserPropIds.level]: 9,
    [UserPropIds.energy_recover_time]: Math.floor(HeartBeat.GetInstance().serverTime) + 269,
  })
  UserData.GetInstance().setUserInfo({ name: '小南瓜的大农场', serverID: 1, serverName: '', values })
  const items = bag.map(([typeId, count], index) => ({ values: packValues({ ...item(typeId, count), [BagItemIdx.id]: index + 1 }) }))
  BagNetMsgManager.GetInstance().onSendBagItems({ bagType: BagType.TYPE_PROP, items })
}
