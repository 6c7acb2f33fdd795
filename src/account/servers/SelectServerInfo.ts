/*
 * Shows the name and lamp of the server that LoginManager holds as chosen, and opens the window
 * for choosing another. It reads the choice only when initView runs, so a new choice needs another
 * call.
 */
import { Component } from '../../engine/Component'
import type { Label, Sprite } from '../../engine/visuals'
import { ModuleDefine } from '../../framework/ModuleDefine'
import { UIContainerType } from '../../framework/UIContainer'
import { UIManager } from '../../framework/UIManager'
import { LoginManager } from '../login/LoginManager'
import { LoginNetMsgManager } from '../login/LoginNetMsgManager'
import { stateFrames } from './SelectServerConst'
import { SelectServerData } from './SelectServerData'

/** The chosen server on the login screen. */
export class SelectServerInfo extends Component {
  nameTxt!: Label
  iconState!: Sprite
  stateSpriteFrame: readonly string[] = stateFrames

  initView(): void {
    const servers = SelectServerData.GetInstance()
    // With nothing chosen the id is 0; if no server has that id, the name is empty and the lamp
    // shows maintenance.
    const id = LoginManager.GetInstance().curSelectGSInfo?.serverID ?? 0
    this.nameTxt.text = servers.getServerName(id)
    this.iconState.frame = this.stateSpriteFrame[servers.getServerState(id)]
  }

  onClickOpenSelectServer(): void {
    // The window opens without waiting for the answer, so at first it can only draw on servers
    // already known.
    LoginNetMsgManager.GetInstance().sendReqGSList()
    UIManager.open(ModuleDefine.SelectServerUI, UIContainerType.popUIType)
  }
}
