import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'

/** How far the tutorial has come. There is none yet: nothing is open, and the client need not wait for it. */
export const guide: Feature = {
  name: 'guide',
  show: (player) => player.send(MsgDef.cl2gs.sc_all_guide_data),
}
