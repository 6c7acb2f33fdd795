/*
 * Gives access to the welfare gifts by their id.
 */
import { indexBy } from '../table'
import { WelfareGift } from './WelfareGift'

export class WelfareGiftDBData {
  static readonly GetWelfareGiftConfig = indexBy('id', WelfareGift)
}
