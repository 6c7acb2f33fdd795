/*
 * Gathers the player's identity, level and server from UserData afresh at each call, under the key
 * names that createPayment and createReport look up.
 */
import { UserPropIds } from '../../../common/account/UserConst'
import { UserData } from '../UserData'

export class VexoSDKHelper {
  /** The player as reports to the SDK name him. */
  static CreateReportData(): object {
    const user = UserData.GetInstance()
    return {
      role_id: user.getUserPropValue(UserPropIds.id),
      role_name: user.getUserName(),
      server_id: user.getUserServerId(),
      server_name: user.getUserServerName(),
      role_level: user.getUserPropValue(UserPropIds.level),
    }
  }
}
