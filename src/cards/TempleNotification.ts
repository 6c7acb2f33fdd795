export const TempleNotification = {
  // Body: the server's message.
  ON_TEMPLE_SKILL_DATA: 'ON_TEMPLE_SKILL_DATA',
  ON_TEMPLE_SKILL_LEVEL_UP_RET: 'ON_TEMPLE_SKILL_LEVEL_UP_RET',
  /** Body: { desWorldY, idx }, the height to which a step is to be scrolled. */
  ON_TEMPLE_LIST_SCROLL: 'ON_TEMPLE_LIST_SCROLL',
} as const
