/** How the login server answers a login. */
export const LoginResult = {
  OK: 0,
  WRONG_PASSWORD: 1,
  /** Not the name of an account, or no password. */
  BAD_ACCOUNT: 2,
  /** The client is too old. */
  OLD_VERSION: 2103,
} as const

/** How the game server answers one, and a log-out. */
export const GameLoginResult = {
  OK: 0,
  /** What the login server has given him to enter with does not count, or no longer. */
  REFUSED: 1,
  /** The same account has come in on another device. */
  OTHER_DEVICE: 3601,
} as const
