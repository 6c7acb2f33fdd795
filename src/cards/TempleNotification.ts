import type { Message, MsgDef } from '../../protocol/messages'

export const TempleNotification = {
  // Body: the server's message.
  ON_TEMPLE_SKILL_DATA: 'ON_TEMPLE_SKILL_DATA',
  ON_TEMPLE_SKILL_LEVEL_UP_RET: 'ON_TEMPLE_SKILL_LEVEL_UP_RET',
  /** Body: { desWorldY, idx }, the height to which a step is to be scrolled. */
  ON_TEMPLE_LIST_SCROLL: 'ON_TEMPLE_LIST_SCROLL',
  /** A step was asked for. */
  ON_TEMPLE_WAITING: 'ON_TEMPLE_WAITING',
} as const

declare module '../framework/AppFacade' {
  interface NotificationBodies {
    ON_TEMPLE_SKILL_DATA: Message<typeof MsgDef.cl2gs.sc_sync_temple_skill_data>
    ON_TEMPLE_SKILL_LEVEL_UP_RET: Message<typeof MsgDef.cl2gs.sc_up_temple_skill_level_ret>
    ON_TEMPLE_WAITING: undefined
    ON_TEMPLE_LIST_SCROLL: { desWorldY: number; idx: number }
  }
}
