import { RenameResult } from '../../common/account/PlayerInfoConst'
import { Singleton } from '../../common/Singleton'
import { MsgDef, type Message } from '../../protocol/messages'
import { AppFacade } from '../framework/AppFacade'
import { GameUtils } from '../framework/GameUtils'
import { GameNetWork } from '../net/GameNetWork'
import { OpenRequest } from '../net/OpenRequest'
import { PlayerInfoNotification } from './PlayerInfoNotification'
import { UserData } from './UserData'

const { cl2gs } = MsgDef

export const RENAMED_TIP = '修改成功'

const refusals: Readonly<Record<number, string>> = {
  [RenameResult.ILLEGAL_NAME]: '新昵称超出长度，昵称上限为7个中文，请重新输入。',
  [RenameResult.SAME_NAME]: '昵称重复，请重新输入。',
  [RenameResult.DB_ERROR]: '昵称修改出错，请重新输入。',
}

/** Speaks with the game server about the player's name and avatar. */
export class PlayerInfoNetMsg extends Singleton {
  private readonly openRename = new OpenRequest()

  registerSocketCallback(): void {
    GameNetWork.GetInstance().addSocketCallback(cl2gs.sc_role_rename_ret, this, this.onModityNickNameRet)
  }

  sendModityNickNameReq(newName: string): void {
    this.openRename.send(cl2gs.cs_role_rename, { newName })
  }

  /** The new avatar comes with the player's values. */
  sendModityHeaderReq(newheaderID: number): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_role_header, { newheaderID })
  }

  onModityNickNameRet({ result, newName }: Message<typeof cl2gs.sc_role_rename_ret>): void {
    this.openRename.end()
    if (result === RenameResult.SUCCESS) {
      UserData.GetInstance().updateUserName(newName)
      AppFacade.ins.sendNotification(PlayerInfoNotification.ON_MODITY_NICK_NAME_SUCCESS, newName)
      GameUtils.PopCenterTips(RENAMED_TIP)
    } else if (refusals[result]) {
      GameUtils.PopCenterTips(refusals[result])
    }
  }
}
