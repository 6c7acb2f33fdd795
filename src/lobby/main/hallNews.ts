import { AdNotice } from '../../account/sdk/AdNotice'
import { UserNotification } from '../../account/UserNotification'
import { featureNews } from '../../framework/features'
import { HallNotification } from '../../hall/HallNotification'
import { BagNotification } from '../../inventory/BagNotification'

/** After these a feature may open or close, and something wait there or no longer. */
export function hallNews(): string[] {
  return [
    UserNotification.ON_USER_DATA_UPDATE,
    BagNotification.ON_BAG_ITEMS_UPDATE,
    HallNotification.REFRESH_HALL_REDPOINT,
    ...Object.values(AdNotice),
    ...featureNews(),
  ]
}
