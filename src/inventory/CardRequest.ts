import { OpenRequest } from '../net/OpenRequest'
import { BagData } from './BagData'

/** A request that brings cards. If its answer gets lost with the connection, they are shown when the bag comes anew. */
export class CardRequest extends OpenRequest {
  protected override onSent(): void {
    BagData.GetInstance().awaitCards(this)
  }

  protected override onDone(): void {
    BagData.GetInstance().stopAwaiting(this)
  }
}
