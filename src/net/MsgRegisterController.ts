import { messageTypes } from '../../protocol/messages'
import { GameNetWork } from './GameNetWork'
import { netServices } from './netServices'

/** Binds the protocol to the game's connection; doing it again changes nothing. */
export class MsgRegisterController {
  static RegisterAllMsgType(): void {
    const network = GameNetWork.GetInstance()
    for (const [id, type] of messageTypes) network.registerMsgType(id, type)
  }

  static RegisterModuleSocketCallback(): void {
    for (const handler of netServices.handlers()) handler.registerSocketCallback()
  }
}
