export const BagNotification = {
  /** The bag has changed; the body is the message that changed it, with its `bagType`. */
  ON_BAG_ITEMS_UPDATE: 'ON_BAG_ITEMS_UPDATE',
} as const

declare module '../framework/AppFacade' {
  interface NotificationBodies {
    ON_BAG_ITEMS_UPDATE: { readonly bagType: number }
  }
}
