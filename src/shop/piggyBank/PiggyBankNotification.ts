/*
 * Names the piggy bank's notification and ties the server message to it as its body.
 */
import type { cl2gs_piggy_bank } from '../../../protocol/generated/schema'

export const PiggyBankNotification = { ON_PIGGY_BANK_DATA: 'ON_PIGGY_BANK_DATA' } as const

declare module '../../framework/AppFacade' {
  interface NotificationBodies { ON_PIGGY_BANK_DATA: cl2gs_piggy_bank.sc_piggy_bank_data }
}
