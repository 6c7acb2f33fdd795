/** What the shop needs of the features above it; each is set by the app at the start. */
export const shopServices = {
  /** Leads to the gifts of a running activity; false when there are none. */
  showActivityGifts: (): boolean => false,
}
