interface CommunityGroup {
  /** Shown to the player; without one the settings tell of no group. */
  readonly number: string
  readonly joinLink: string
}

/** The players' groups of the publisher's channels: whoever runs the game for a channel enters its group here. */
export const communityGroups: Readonly<Record<string, CommunityGroup>> = {
  'wq-cn': { number: '', joinLink: '' },
  taptap: { number: '', joinLink: '' },
}
