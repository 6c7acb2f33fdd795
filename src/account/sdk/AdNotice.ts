import type { cl2gs_role_ad } from '../../../protocol/generated/schema'

export const AdNotice = {
  /** The SDK tells how an advert goes on, in the words of `AdStatus`. */
  AD_STATUS_UPDATE: 'AD_STATUS_UPDATE',
  /** All watches were counted anew. */
  AD_ALL_DATA_UPDATE: 'AD_ALL_DATA_UPDATE',
  /** The server has answered a watched advert. */
  AD_DATA_UPDATE: 'AD_DATA_UPDATE',
} as const

declare module '../../framework/AppFacade' {
  interface NotificationBodies {
    AD_STATUS_UPDATE: { placement_id: string; ad_status: string }
    AD_ALL_DATA_UPDATE: readonly cl2gs_role_ad.sc_ad_data[]
    AD_DATA_UPDATE: cl2gs_role_ad.sc_ad_data
  }
}
