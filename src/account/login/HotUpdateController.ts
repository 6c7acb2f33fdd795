import { Component } from '../../engine/Component'
import { AppFacade } from '../../framework/AppFacade'
import { LoginNotification } from './LoginConst'

/** Brings the game's assets up to date before the login. Where the page itself is always the newest, that is done at once. */
export class HotUpdateController extends Component {
  override start(): void {
    AppFacade.ins.sendNotification(LoginNotification.ON_HOT_UPDATE_FINISHED)
  }
}
