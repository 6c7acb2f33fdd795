import { Component } from '../engine/Component'
import { GameVars } from '../framework/GameVars'
import { ModuleDefine } from '../framework/ModuleDefine'
import { UIContainerType } from '../framework/UIContainer'
import { UIManager } from '../framework/UIManager'

/** Starts the game when the launch scene comes to life. */
export class LMainApp extends Component {
  /** Connects straight to the login server and shows the developers' controls. */
  isTestEnv = false
  /** Login, payments and adverts go through the phone's SDK; without one the game would wait for ever. */
  isUseSDK = false
  /** Shows the tutorial to new players. */
  isGuide = true

  override onLoad(): void {
    GameVars.init(this.isTestEnv, this.isUseSDK, this.isGuide)
    UIManager.open(ModuleDefine.LoginUI, UIContainerType.sceenType)
  }
}
