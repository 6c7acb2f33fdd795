export const IdleAwardType = {
  /** Grows by the hour. */
  normal: 1,
  /** Some hours at once. */
  quick: 2,
} as const
export type IdleAwardType = (typeof IdleAwardType)[keyof typeof IdleAwardType]

/** How a quick take is paid. */
export const TakeIdleAwardType = { ad: 1, diamond: 2 } as const
export type TakeIdleAwardType = (typeof TakeIdleAwardType)[keyof typeof TakeIdleAwardType]
