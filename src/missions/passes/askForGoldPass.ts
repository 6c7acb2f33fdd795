import { PayMananger } from '../../account/sdk/PayMananger'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { MallDBData } from '../../tables/shop/MallDBData'

/** Asks the player whether he buys the gold side of a pass. */
export function askForGoldPass(product: number): void {
  const price = MallDBData.GetDiamondStoreConfig().get(product)?.price ?? ''
  UIManager.open(ModuleDefine.CommonTipsUI, UIContainerType.popUIType, {
    tipsTxt: `是否花费${price}元激活通行证，激活后可领取更多丰厚奖励`,
    sureCallback: () => PayMananger.GetInstance().buyMallItem(product),
  })
}
