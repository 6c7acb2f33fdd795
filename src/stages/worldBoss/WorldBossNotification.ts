/*
 * Names the news of the world boss and ties it to its message body by declaration merging.
 */
import type { Message, MsgDef } from '../../../protocol/messages'

export const WorldBossNotification = {
  ON_WORLD_BOSS_DATA: 'ON_WORLD_BOSS_DATA',
} as const

declare module '../../framework/AppFacade' {
  interface NotificationBodies {
    ON_WORLD_BOSS_DATA: Message<typeof MsgDef.cl2gs.sc_require_world_boss_data_ret>
  }
}
