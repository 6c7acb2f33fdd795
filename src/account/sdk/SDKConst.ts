/** What the game can ask of the phone's SDK. */
export const NativeSDKMethodName = {
  LOGIN: 'LOGIN',
  LOGOUT: 'LOGOUT',
  SWITCH_ACCOUNT: 'SWITCH_ACCOUNT',
  DEAL: 'DEAL',
  SHARE: 'SHARE',
  EXIT: 'EXIT',
  CALL_OTHER_FUNCTION: 'CALL_OTHER_FUNCTION',
  SUBMIT_EXTEND_DATA: 'SUBMIT_EXTEND_DATA',
  KILL_APP_PROCESS: 'KILL_APP_PROCESS',
  COPY_TEXT_TO_CLIPBOARD: 'COPY_TEXT_TO_CLIPBOARD',
  JOIN_QQ_GROUP: 'JOIN_QQ_GROUP',
} as const

/** What an answer of the phone's SDK is about. */
export const SDKCallbackType = { INIT: 0, LOGIN: 1, SWITCH_ACCOUNT: 2, LOGOUT: 3, PAY: 4, EXIT: 5, OTHER: 6, CONFIG: 7 } as const
export type SDKCallbackType = (typeof SDKCallbackType)[keyof typeof SDKCallbackType]

/** Functions behind `CALL_OTHER_FUNCTION`. */
export const SDKOtherFuncType = {
  /** Shows an advert. */
  AD: '309',
} as const

/** How it went. */
export const SDKResultCode = {
  NO_NETWORK: 0,
  INIT_SUCCESS: 1,
  INIT_FAIL: 2,
  UNINIT: 3,
  LOGIN_SUCCESS: 4,
  LOGIN_FAIL: 5,
  LOGIN_TIMEOUT: 6,
  UNLOGIN: 7,
  LOGOUT_SUCCESS: 8,
  LOGOUT_FAIL: 9,
  PAY_SUCCESS: 10,
  PAY_FAIL: 11,
  TAG_ADD_SUC: 12,
  TAG_ADD_FAIL: 13,
  TAG_DEL_SUC: 14,
  TAG_DEL_FAIL: 15,
  ALIAS_ADD_SUC: 16,
  ALIAS_ADD_FAIL: 17,
  ALIAS_REMOVE_SUC: 18,
  ALIAS_REMOVE_FAIL: 19,
  PUSH_MSG_RECIEVED: 20,
  PARAM_ERROR: 21,
  PARAM_NOT_COMPLETE: 22,
  SHARE_SUCCESS: 23,
  SHARE_FAILED: 24,
  UPDATE_SUCCESS: 25,
  UPDATE_FAILED: 26,
  REAL_NAME_REG_SUC: 27,
  REAL_NAME_REG_FAILED: 28,
  ADDICTION_ANTI_RESULT: 29,
  SWITCH_ACCOUNT_SUCCESS: 30,
  SWITCH_ACCOUNT_FAILED: 31,
  GET_CONFIG_SUCCESS: 32,
  GET_CONFIG_FAILED: 33,
  /** An advert goes on; how, says its `AdStatus`. */
  AD_STATUS: 34,
} as const

/** Kinds of reports. */
export const SubmitDataType = {
  select_server: 1,
  create_role: 2,
  online_role: 3,
  role_level_up: 4,
  exit_game: 5,
  first_recharge: 9,
  select_role_layer: 15,
  create_role_layer: 16,
  join_party: 19,
  purchase: 22,
  custom_game_event: 24,
} as const
