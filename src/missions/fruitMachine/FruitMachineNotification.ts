/*
 * Names the events of the fruit machine and ties each name to the type of the body sent with it.
 */
import type { cl2gs_fruit_machine } from '../../../protocol/generated/schema'

/**
 * The constant assertion keeps each value a literal type, which lets these names serve as typed
 * keys in the tables of reactions.
 */
export const FruitMachineNotification = {
  ON_FRUIT_MACHINE_DATA: 'ON_FRUIT_MACHINE_DATA',
  /** The server has drawn a slot. */
  ON_FRUIT_MACHINE_START_RET: 'ON_FRUIT_MACHINE_START_RET',
  ON_FRUIT_MACHINE_TIMES_AWARD_RET: 'ON_FRUIT_MACHINE_TIMES_AWARD_RET',
  ON_FRUIT_MACHINE_BUY_ITEM_RET: 'ON_FRUIT_MACHINE_BUY_ITEM_RET',
  /** True when a spin is asked for, false when the wheel stands. */
  ON_FRUIT_MACHINE_PLAYING_ANIMATION: 'ON_FRUIT_MACHINE_PLAYING_ANIMATION',
} as const

/**
 * Merges into the interface of AppFacade for the type checker alone and adds nothing at run time.
 * A new event needs an entry here as well as above.
 */
declare module '../../framework/AppFacade' {
  interface NotificationBodies {
    ON_FRUIT_MACHINE_DATA: cl2gs_fruit_machine.sc_fruit_machine_sync_data
    ON_FRUIT_MACHINE_START_RET: cl2gs_fruit_machine.sc_fruit_machine_start_ret
    ON_FRUIT_MACHINE_TIMES_AWARD_RET: cl2gs_fruit_machine.sc_fruit_machine_accumulate_award_ret
    ON_FRUIT_MACHINE_BUY_ITEM_RET: cl2gs_fruit_machine.sc_fruit_machine_buy_item_ret
    ON_FRUIT_MACHINE_PLAYING_ANIMATION: boolean
  }
}
