import { GameNetWork } from '../net/GameNetWork'
import { MsgDef } from '../net/MsgDef'

/** Speaks with the game server about stages and fights. */
export class StageNetMsg {
  private static instance: StageNetMsg | null = null

  static GetInstance(): StageNetMsg {
    return (this.instance ??= new StageNetMsg())
  }

  registerSocketCallback(): void {}

  /** Asks for the fallen hero's life, at the price of `getReviveCost`. */
  sendReviveReq(): void {
    GameNetWork.GetInstance().sendMessage(MsgDef.cl2gs.cs_revive)
  }
}
