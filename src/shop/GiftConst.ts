/** The gifts that a popup of the hall sells, by product. */
export const HallGiftID = {
  NociveGiftID: 10009,
  PremiumGiftID: 10010,
  SaleGiftID: 10011,
  LimitedTimeGiftID: 10012,
} as const
