import type { Node } from '../../engine/Node'
import { AppFacade } from '../../framework/AppFacade'
import type { CustomLayout } from '../../framework/lists/CustomLayout'
import { UIBase } from '../../framework/UIBase'
import { LoginNotification } from '../login/LoginConst'
import { type Notice, NoticeData } from './NoticeData'

declare module '../../framework/ModuleDefine' {
  interface ScreenData { NoticeUI: boolean | undefined }
}

/** The board with the operator's notices; the login goes on after it when it has opened by itself. */
export class NoticeUI extends UIBase<boolean> {
  noticeList!: CustomLayout<Notice>
  emptyNode!: Node
  private hasOpenedItself = false

  override onShow(hasOpenedItself = false): void {
    this.hasOpenedItself = hasOpenedItself
    const notices = NoticeData.GetInstance().getDataList() ?? []
    // A frame after their board: both at once would hold up the title picture.
    this.scheduleOnce(() => this.noticeList.setDataList(notices))
    this.emptyNode.active = notices.length === 0
  }

  override onClose(): void {
    if (this.hasOpenedItself) AppFacade.ins.sendNotification(LoginNotification.ON_GO_TO_LOGIN)
  }
}
