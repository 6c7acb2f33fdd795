import { PayMananger } from '../../account/sdk/PayMananger'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { priceOf } from '../../shop/priceOf'

/** Asks the player whether he buys the gold side of a pass. */
export function askForGoldPass(product: number): void {
  UIManager.open(ModuleDefine.CommonTipsUI, UIContainerType.popUIType, {
    tipsTxt: `是否花费${priceOf(product)}激活通行证，激活后可领取更多丰厚奖励`,
    sureCallback: () => PayMananger.GetInstance().buyMallItem(product),
  })
}
