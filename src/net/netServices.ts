import type { Node } from '../engine/Node'
import type { CommonTipsData } from '../framework/CommonTipsUI'

/** What the network needs of the game above it; each is set by the app at the start. */
export const netServices = {
  /** The node that connections live below, for the whole run. */
  commonNode: (): Node => {
    throw new Error('The app has named no place for connections')
  },
  /** A tip in the middle of the screen. */
  showTip(_text: string): void {},
  /** Takes the road from the login server into the game once more, with what the last login used. */
  logInAgain(): void {},
  /** Asks the player above everything else. */
  ask(_question: CommonTipsData): void {},
  /** Takes a question back. */
  withdraw(_question: CommonTipsData): void {},
  /** Leaves whatever runs and shows the login screen alone. */
  returnToLogin(): void {},
  /** The handlers of all features, in the order in which they register. */
  handlers: (): readonly { registerSocketCallback(): void }[] => [],
}
