import { OpenRequest } from '../net/OpenRequest'
import { BagData } from './BagData'

/** A request that brings cards. If its answer gets lost with the connection, they are shown when the bag comes anew. */
export class CardRequest extends OpenRequest {
  constructor() {
    super(() => BagData.GetInstance().awaitCards())
  }

  override end(): void {
    super.end()
    BagData.GetInstance().takeAwaitedCards()
  }
}
