/** What the places of the hall need of the features above them; each is set by the app at the start. */
export const hallServices = {
  /** Whether the box of a board can be taken. */
  hasRankAward: (_board: number): boolean => false,
  /** The main stage and its day whose gift holds an item and waits to be taken. */
  findWaitingGift: (_typeId: number): { readonly stageId: number; readonly day: number } | undefined => undefined,
}
