/** The gifts that have a popup of their own: products, and at the end the one that is free. */
export const HallGiftID = {
  NociveGiftID: 10009,
  PremiumGiftID: 10010,
  SaleGiftID: 10011,
  LimitedTimeGiftID: 10012,
  ChargeAwardGiftID: 2001,
} as const

export const WelfareGiftState = {
  /** To be taken. */
  Active: 1,
  Get: 2,
} as const

/** What gifts lie on, by where they are offered. */
export const GiftImagePath = {
  shop: 'RawAssets/UI/Module/GiftUI/MallGiftImg/',
  activity: 'RawAssets/UI/Module/GiftUI/ActiveGiftImg/',
  fruitMachine: 'RawAssets/UI/Module/FruitMachineUI/GfitImg/',
} as const
