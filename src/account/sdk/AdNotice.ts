export const AdNotice = {
  /** The SDK tells how an advert goes on: {placement_id, ad_status}. */
  AD_STATUS_UPDATE: 'AD_STATUS_UPDATE',
  AD_ALL_DATA_UPDATE: 'AD_ALL_DATA_UPDATE',
  /** The server has answered a watched advert: {returnCode, adId, times}. */
  AD_DATA_UPDATE: 'AD_DATA_UPDATE',
} as const
