export const BagNotification = {
  /** The bag has changed; the body is the message that changed it, with its `bagType`. */
  ON_BAG_ITEMS_UPDATE: 'ON_BAG_ITEMS_UPDATE',
  /** All cards have come anew, as after a lost connection: each may have changed or be gone. */
  ON_ALL_CARDS_UPDATE: 'ON_ALL_CARDS_UPDATE',
} as const

declare module '../framework/AppFacade' {
  interface NotificationBodies {
    ON_BAG_ITEMS_UPDATE: { readonly bagType: number }
    ON_ALL_CARDS_UPDATE: undefined
  }
}
