import type { TaskModule } from '../../../common/missions/TaskConst'
import { PayMananger } from '../../account/sdk/PayMananger'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { priceOf } from '../../shop/priceOf'
import { PassPortData } from './PassPortData'

/** Asks the player whether he buys the gold side of a pass. An order that he has paid before may arrive meanwhile. */
export function askForGoldPass(taskModule: TaskModule, product: number): void {
  UIManager.open(ModuleDefine.CommonTipsUI, UIContainerType.popUIType, {
    tipsTxt: `是否花费${priceOf(product)}激活通行证，激活后可领取更多丰厚奖励`,
    sureCallback: () => {
      if (!PassPortData.GetInstance().getIsBuyGoldPassPortByModule(taskModule)) PayMananger.GetInstance().buyMallItem(product)
    },
  })
}
