/*
 * Checks that an item counter on the stage refreshes itself when the bag announces a change, with
 * nobody calling its view again.
 */
import { expect, test } from 'vitest'
import { ItemTypeId } from '../../common/inventory/ItemConst'
import { AppFacade } from '../../src/framework/AppFacade'
import { BagData } from '../../src/inventory/BagData'
import { BagNotification } from '../../src/inventory/BagNotification'
import { ItemCounter } from '../../src/inventory/ItemCounter'
import type { ItemInfoView } from '../../src/inventory/ItemInfoView'
import { putProps, stack } from '../support/items'
import { stage } from '../support/stage'

test('a counter follows the bag without its screen\'s help', () => {
  let view!: ItemInfoView
  stage(ItemCounter({ ref: (made) => { view = made } }))
  view.init('Tower')
  expect(view.itemNumTxt.text).toBe('0')
  view.init('Tower', { typeID: ItemTypeId.TOWER_TICKET })
  putProps(BagData.GetInstance(), stack(1, ItemTypeId.TOWER_TICKET, 1500))
  // Filling the bag directly sends no notice here, so the test sends it. The count is then written
  // in short form, 1500 as 1.5K.
  AppFacade.ins.sendNotification(BagNotification.ON_BAG_ITEMS_UPDATE, { bagType: 1 })
  expect(view.itemNumTxt.text).toBe('1.5K')
})
