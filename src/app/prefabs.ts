import { Login } from '../account/login/Login'
import { SelectServer } from '../account/servers/SelectServer'
import { AgeTips, NoticeBoard, Privacy } from '../account/texts/TextScreens'
import { addPrefabFamily, addPrefabs, type Prefab } from '../engine/assets'
import { ModuleDefine, screenPath } from '../framework/ModuleDefine'
import { BuyEnergy, BuyTicket } from '../inventory/buy/BuyScreens'
import { cardPrefabs } from '../inventory/prefabs'
import { RewardDialog, RewardPreview, RewardPreview01 } from '../inventory/rewards/RewardScreens'
import { CenterTips } from './prefabs/CenterTips'
import { CommonTips } from './prefabs/CommonTips'
import { findFigure, figureFolder } from './prefabs/figures'

/** The tree of each screen, under its key in the screen table. */
export const screens: { [Key in keyof typeof ModuleDefine]?: Prefab } = {
  CenterTipsUI: CenterTips,
  CommonTipsUI: CommonTips,
  LoginUI: Login,
  AgeTipsUI: AgeTips,
  NoticeUI: NoticeBoard,
  PrivacyUI: Privacy,
  SelectServerUI: SelectServer,
  RewardUI: RewardDialog,
  RewardPopUI: RewardPreview,
  RewardPopUI01: RewardPreview01,
  BuyAPUI: BuyEnergy,
  BuyItemUI: BuyTicket,
}

export function registerPrefabs(): void {
  addPrefabFamily(figureFolder, findFigure)
  addPrefabs(cardPrefabs)
  for (const [key, prefab] of Object.entries(screens)) {
    addPrefabs({ [screenPath(ModuleDefine[key as keyof typeof ModuleDefine])]: prefab })
  }
}
