/*
 * Gathers the screens of the game's areas into one table and registers them along with figures,
 * cards and board pieces. Importing it registers nothing: registerPrefabs has to run before one of
 * these is looked up, as the kit does at its start.
 */
import { DefaultHeaderPrefabPath } from '../../common/account/PlayerInfoConst'
import { figureFolder } from '../../common/figureFolder'
import { PlayerDefaultHeader } from '../account/profile/PlayerHeader'
import { battleScreens } from '../board/battleScreens'
import { boardPrefabs } from '../board/prefabs'
import { cardScreens } from '../cards/cardScreens'
import { addPrefabFamily, addPrefabs } from '../engine/assets'
import { cardPrefabs } from '../inventory/prefabs'
import { RewardDialog, RewardPreview, RewardPreview01 } from '../inventory/rewards/RewardScreens'
import { hallScreens } from '../lobby/hallScreens'
import { missionScreens } from '../missions/missionScreens'
import { shopScreens } from '../shop/shopScreens'
import { stageScreens } from '../stages/stageScreens'
import { loginScreens } from './loginScreens'
import { findFigure } from './prefabs/figures'
import { registerScreens, type Screens } from './registerScreens'

/**
 * A later entry replaces an earlier one of the same name, so names must differ between the areas.
 * The login screens are included, so a start that calls only registerPrefabs has them too.
 */
const screens: Screens = {
  ...loginScreens,
  ...battleScreens,
  ...hallScreens,
  ...stageScreens,
  ...cardScreens,
  ...shopScreens,
  ...missionScreens,
  RewardUI: RewardDialog,
  RewardPopUI: RewardPreview,
  RewardPopUI01: RewardPreview01,
}

export function registerPrefabs(): void {
  // Figures go in as a family: findFigure answers for the whole folder, instead of a table with an
  // entry for each.
  addPrefabFamily(figureFolder, findFigure)
  addPrefabs(cardPrefabs)
  addPrefabs({ [DefaultHeaderPrefabPath]: PlayerDefaultHeader })
  addPrefabs(boardPrefabs)
  registerScreens(screens)
}
