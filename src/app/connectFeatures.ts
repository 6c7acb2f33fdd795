/*
 * Registers the screens and data of the features, then fills the service objects through which
 * framework, network, items, hall, shop, login and battle reach each other without importing one
 * another. Most entries are small functions that look up their singleton when called, so filling
 * them starts nothing. Battle also receives some instances directly. connectGame runs this before
 * the socket callbacks are registered, so the full list of handlers is in place by then.
 */
import { UserPropIds } from '../../common/account/UserConst'
import { StageType } from '../../common/stages/StageConst'
import { returnServices } from '../account/login/returnToLogin'
import { UserData } from '../account/UserData'
import { BattleFieldManager } from '../battle/field/BattleFieldManager'
import { battleServices } from '../battle/services'
import { CardCollectionData } from '../cards/CardCollectionData'
import { registerCards } from '../cards/registerCards'
import { TempleData } from '../cards/TempleData'
import { services } from '../framework/services'
import { JumpManager } from '../hall/JumpManager'
import { hallServices } from '../hall/services'
import { BagData } from '../inventory/BagData'
import { CardData } from '../inventory/CardData'
import { isKnown } from '../inventory/isKnown'
import { itemServices } from '../inventory/services'
import { RankData } from '../lobby/rank/RankData'
import { registerLobby } from '../lobby/registerLobby'
import { showActivityGifts } from '../missions/activity/showActivityGifts'
import { registerMissions } from '../missions/registerMissions'
import { netServices } from '../net/netServices'
import { MallData } from '../shop/MallData'
import { PiggyBankData } from '../shop/piggyBank/PiggyBankData'
import { registerShop } from '../shop/registerShop'
import { shopServices } from '../shop/services'
import { MazeSkillBoxPropController } from '../stages/maze/MazeSkillBoxPropController'
import { MazeStageData } from '../stages/maze/MazeStageData'
import { registerStages } from '../stages/registerStages'
import { StageData } from '../stages/StageData'
import { StageManager } from '../stages/StageManager'
import { StageNetMsg } from '../stages/StageNetMsg'
import { messageHandlers } from './handlers'

/** Makes the features behind the login known to the framework, to the network and to each other. */
export function connectFeatures(): void {
  registerCards()
  registerStages()
  registerLobby()
  registerMissions()
  registerShop()

  // Adds to the same object that connectLogin fills, so what is there already stays. The satisfies
  // check catches a misspelt name or a wrong signature, although only a part of the services is
  // given.
  Object.assign(services, {
    canJump: (jumpId) => JumpManager.GetInstance().canJump(jumpId),
    playerLevel: () => UserData.GetInstance().getUserPropValue(UserPropIds.level, 1),
    unlockedMainStages: () => StageData.GetInstance().getMaxUnlockedStageId(StageType.Main),
  } satisfies Partial<typeof services>)
  // Replaces the short list from connectLogin, which holds only the login and the heartbeat. Were
  // connectLogin to run after this, it would put the short list back.
  netServices.handlers = messageHandlers

  // A plain function can be handed over as it is; the methods below are wrapped, so that they keep
  // their instance.
  itemServices.isKnown = isKnown
  itemServices.findGood = (mallType, index) => MallData.GetInstance().getMallItemConfig(mallType, index)
  hallServices.hasRankAward = (board) => RankData.GetInstance().hasAward(board)
  hallServices.findWaitingGift = (typeId) => StageData.GetInstance().findWaitingGift(typeId)
  shopServices.showActivityGifts = showActivityGifts

  // For the return to the login out of a fight: the stage is reset first, then the battlefield is
  // left.
  returnServices.leaveBattle = () => {
    StageManager.GetInstance().reset()
    BattleFieldManager.GetInstance().leaveBattleField()
  }
  // These six instances are fetched here and now, and battle keeps them from then on. The entries
  // of maze and stages fetch theirs at each call.
  Object.assign(battleServices, {
    cards: CardData.GetInstance(),
    bag: BagData.GetInstance(),
    collection: CardCollectionData.GetInstance(),
    temple: TempleData.GetInstance(),
    progress: StageData.GetInstance(),
    shop: PiggyBankData.GetInstance(),
    maze: {
      setBattleFieldData: (data) => MazeStageData.GetInstance().setBattleFieldData(data),
      clear: () => MazeStageData.GetInstance().clear(),
      getOpenBoxSelection: (cell) => MazeSkillBoxPropController.GetInstance().getOpenBoxSelection(cell),
    },
    stages: {
      endFight: (result) => StageManager.GetInstance().endFight(result),
      // What keepEnd returns is dropped, so the fight can neither wait for it nor read it.
      keepEnd: (result) => void StageManager.GetInstance().keepEnd(result),
      // Passes on all arguments in their order, so this line needs no change when the message gets
      // another one.
      sendOneWaveEnd: (...wave) => StageNetMsg.GetInstance().sendOneWaveEnd(...wave),
    },
  } satisfies Partial<typeof battleServices>)
}
