import type { Message, MsgDef } from '../../../protocol/messages'

/** How far the road into the game has come. */
export const LoginNotification = {
  /** The check for new assets is over. */
  ON_HOT_UPDATE_FINISHED: 'ON_HOT_UPDATE_FINISHED',
  /** The notices have been read, or there were none. */
  ON_GO_TO_LOGIN: 'ON_GO_TO_LOGIN',
  /** A connection to the login server is being opened. */
  START_LOGIN: 'START_LOGIN',
  SHOW_START_GAME_BUTTON: 'SHOW_START_GAME_BUTTON',
  /** The body tells the player why, where there is more to say than the tip does. */
  LOGIN_FAILED: 'LOGIN_FAILED',
  ON_ALL_GS_LIST: 'ON_ALL_GS_LIST',
  ON_UPDATE_GS_LIST: 'ON_UPDATE_GS_LIST',
  GS_LOGIN_SUCCESS: 'GS_LOGIN_SUCCESS',
  /** The player's values are there: the hall can open. The body is their message. */
  GOTO_ENTER_GAME: 'GOTO_ENTER_GAME',
  ON_AGREE_PRIVACY: 'ON_AGREE_PRIVACY',
} as const

export const MainChannelDef = { WQ_CN: 'wq-cn', TAP_TAP: 'taptap' } as const

declare module '../../framework/AppFacade' {
  interface NotificationBodies {
    ON_HOT_UPDATE_FINISHED: undefined
    ON_GO_TO_LOGIN: undefined
    START_LOGIN: undefined
    SHOW_START_GAME_BUTTON: undefined
    LOGIN_FAILED: string | undefined
    ON_ALL_GS_LIST: undefined
    ON_UPDATE_GS_LIST: undefined
    GS_LOGIN_SUCCESS: undefined
    GOTO_ENTER_GAME: Message<typeof MsgDef.cl2gs.sc_update_role_values>
    ON_AGREE_PRIVACY: boolean
  }
}
