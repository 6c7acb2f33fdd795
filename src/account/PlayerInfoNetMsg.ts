/*
 * Sends the player's rename and avatar requests and handles the answer to a rename. Success
 * updates `UserData`, notifies the listeners and shows a tip, while a refusal only shows its
 * reason and leaves the stored name alone.
 */
import { RenameResult } from '../../common/account/PlayerInfoConst'
import { MsgDef } from '../../protocol/messages'
import { AppFacade } from '../framework/AppFacade'
import { GameUtils } from '../framework/GameUtils'
import { GameNetWork } from '../net/GameNetWork'
import { NetMsg } from '../net/NetMsg'
import { OpenRequest } from '../net/OpenRequest'
import { PlayerInfoNotification } from './PlayerInfoNotification'
import { UserData } from './UserData'

const { cl2gs } = MsgDef

export const RENAMED_TIP = '修改成功'

/**
 * Looked up by the answer's result. A code that is neither success nor listed here passes without
 * a tip.
 */
const refusals: Readonly<Record<number, string>> = {
  [RenameResult.ILLEGAL_NAME]: '新昵称超出长度，昵称上限为7个中文，请重新输入。',
  [RenameResult.SAME_NAME]: '昵称重复，请重新输入。',
  [RenameResult.DB_ERROR]: '昵称修改出错，请重新输入。',
}

/** Speaks with the game server about the player's name and avatar. */
export class PlayerInfoNetMsg extends NetMsg {
  private readonly openRename = new OpenRequest()

  sendModityNickNameReq(newName: string): void {
    this.openRename.send(cl2gs.cs_role_rename, { newName })
  }

  /** The new avatar comes with the player's values. */
  sendModityHeaderReq(newheaderID: number): void {
    GameNetWork.GetInstance().sendRequest(cl2gs.cs_role_header, { newheaderID })
  }

  readonly onModityNickNameRet = this.answer(cl2gs.sc_role_rename_ret, ({ result, newName }) => {
    if (result === RenameResult.SUCCESS) {
      // Stored before the notification goes out, so that a listener reading the name from
      // `UserData` already gets the new one.
      UserData.GetInstance().updateUserName(newName)
      AppFacade.ins.sendNotification(PlayerInfoNotification.ON_MODITY_NICK_NAME_SUCCESS, newName)
      GameUtils.PopCenterTips(RENAMED_TIP)
    } else if (refusals[result]) {
      GameUtils.PopCenterTips(refusals[result])
    }
  })
}
