import type { Item } from '../../common/inventory/Bag'

/** What items need of the features above them, and of the tables that the login does without; each is set by the app at the start. */
export const itemServices = {
  /** `isKnown`. */
  isKnown: (_item: Item): boolean => true,
  /** A good of the shop with its daily limit, if it is on sale. */
  findGood: (_mallType: number, _index: number): { readonly buyCount: number; readonly buyRecord: number } | null | undefined => null,
}
