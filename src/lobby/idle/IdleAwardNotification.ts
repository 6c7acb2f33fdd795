/*
 * Names the two notices about idle rewards and, by merging into NotificationBodies, ties each name
 * to the server message it carries.
 */
import type { cl2gs_hang_up } from '../../../protocol/generated/schema'

export const IdleAwardNotification = {
  UPDATE_ALL_IDLE_DATA: 'UPDATE_ALL_IDLE_DATA',
  UPDATE_ONE_IDLE_DATA: 'UPDATE_ONE_IDLE_DATA',
} as const

declare module '../../framework/AppFacade' {
  interface NotificationBodies {
    UPDATE_ALL_IDLE_DATA: cl2gs_hang_up.sc_all_hang_up_data
    UPDATE_ONE_IDLE_DATA: cl2gs_hang_up.sc_hang_up_data
  }
}
