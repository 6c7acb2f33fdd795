import { indexBy } from '../table'
import { JumpConfig } from './JumpConfig'

export class JumpDBData {
  static readonly GetJumpConfig = indexBy('jump_id', JumpConfig)

  /** Whether the screen with the link closes after the jump, provided that it took place. */
  static checkNeedCloseUI(jumpId: number): boolean {
    return JumpDBData.GetJumpConfig().get(jumpId)?.is_close_ui === 1
  }
}
