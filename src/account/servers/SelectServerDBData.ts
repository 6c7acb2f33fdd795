import { SelectServerConfig, type SelectServerRow } from '../../../common/account/SelectServerConfig'
import { LoginManager } from '../login/LoginManager'

export class SelectServerDBData {
  /** The tabs that the player's channel sees. */
  static GetSelectServerConfig(): readonly SelectServerRow[] {
    const channel = LoginManager.GetInstance().getMainChannel()
    return SelectServerConfig.config.filter(({ main_channel }) => main_channel === channel)
  }
}
