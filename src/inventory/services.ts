/** What items need of the features above them; each is set by the app at the start. */
export const itemServices = {
  /** A good of the shop with its daily limit, if it is on sale. */
  findGood: (_mallType: number, _index: number): { readonly buyCount: number; readonly buyRecord: number } | null | undefined => null,
}
