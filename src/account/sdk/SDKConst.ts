/** What an answer of the phone's SDK is about. */
export const SDKCallbackType = { INIT: 0, LOGIN: 1, SWITCH_ACCOUNT: 2, LOGOUT: 3, PAY: 4, EXIT: 5, OTHER: 6, CONFIG: 7 } as const
export type SDKCallbackType = (typeof SDKCallbackType)[keyof typeof SDKCallbackType]

/** How it went; the codes that the game acts on. */
export const SDKResultCode = {
  INIT_SUCCESS: 1,
  INIT_FAIL: 2,
  LOGIN_SUCCESS: 4,
  LOGOUT_SUCCESS: 8,
  AD_STATUS: 34,
} as const

/** Kinds of reports. */
export const SubmitDataType = { online_role: 3 } as const
