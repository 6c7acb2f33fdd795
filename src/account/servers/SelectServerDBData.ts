/*
 * Picks the server tabs whose main_channel equals the current one, filtering anew at each call;
 * without a match the list is empty.
 */
import { SelectServerConfig, type SelectServerRow } from '../../../common/account/SelectServerConfig'
import { services } from '../../framework/services'

export class SelectServerDBData {
  /** The tabs that the player's channel sees. */
  static GetSelectServerConfig(): readonly SelectServerRow[] {
    return SelectServerConfig.config.filter(({ main_channel }) => main_channel === services.mainChannel())
  }
}
