/*
 * Names the maze answers that go out as notifications and, by merging into the facade's
 * NotificationBodies, ties each name to the type of its server message.
 */
import type { Message, MsgDef } from '../../../protocol/messages'

/** What the server says about the maze's run, told when it is stored. */
export const MazeStageNotice = {
  ON_RECV_MAZE_DATA: 'ON_RECV_MAZE_DATA',
  ON_LIGHT_UP_GRID_RET: 'ON_LIGHT_UP_GRID_RET',
  ON_FINISH_GRID_RET: 'ON_FINISH_GRID_RET',
  ON_GET_BOX_AWARD_RET: 'ON_GET_BOX_AWARD_RET',
} as const

declare module '../../framework/AppFacade' {
  // The keys must match the strings above, since the body is looked up by them.
  interface NotificationBodies {
    ON_RECV_MAZE_DATA: Message<typeof MsgDef.cl2gs.sc_maze_data>
    ON_LIGHT_UP_GRID_RET: Message<typeof MsgDef.cl2gs.sc_light_up_maze_ret>
    ON_FINISH_GRID_RET: Message<typeof MsgDef.cl2gs.sc_finish_maze_ret>
    ON_GET_BOX_AWARD_RET: Message<typeof MsgDef.cl2gs.sc_maze_day_award_ret>
  }
}
