import { Login } from '../account/login/Login'
import { DefaultHeaderPrefabPath } from '../account/PlayerInfoConst'
import { PlayerDefaultHeader } from '../account/profile/PlayerHeader'
import { SelectServer } from '../account/servers/SelectServer'
import { AgeTips, NoticeBoard, Privacy } from '../account/texts/TextScreens'
import { battleScreens } from '../board/battleScreens'
import { boardPrefabs } from '../board/prefabs'
import { cardScreens } from '../cards/cardScreens'
import { addPrefabFamily, addPrefabs, type Prefab } from '../engine/assets'
import { ModuleDefine, screenPath } from '../framework/ModuleDefine'
import { cardPrefabs } from '../inventory/prefabs'
import { RewardDialog, RewardPreview, RewardPreview01 } from '../inventory/rewards/RewardScreens'
import { hallScreens } from '../lobby/hallScreens'
import { missionScreens } from '../missions/missionScreens'
import { shopScreens } from '../shop/shopScreens'
import { stageScreens } from '../stages/stageScreens'
import { CenterTips } from './prefabs/CenterTips'
import { CommonTips } from './prefabs/CommonTips'
import { findFigure, figureFolder } from './prefabs/figures'

/** The tree of each screen, under its key in the screen table. */
export const screens: { [Key in keyof typeof ModuleDefine]?: Prefab } = {
  ...battleScreens,
  ...hallScreens,
  ...stageScreens,
  ...cardScreens,
  ...shopScreens,
  ...missionScreens,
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
}

export function registerPrefabs(): void {
  addPrefabFamily(figureFolder, findFigure)
  addPrefabs(cardPrefabs)
  addPrefabs({ [DefaultHeaderPrefabPath]: PlayerDefaultHeader })
  addPrefabs(boardPrefabs)
  for (const [key, prefab] of Object.entries(screens)) {
    addPrefabs({ [screenPath(ModuleDefine[key as keyof typeof ModuleDefine])]: prefab })
  }
}
