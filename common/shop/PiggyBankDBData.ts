/*
 * Gives access to the piggy bank rows by their grade.
 */
import { indexBy } from '../table'
import { PiggyBank } from './PiggyBank'

export class PiggyBankDBData {
  static readonly GetPiggyBankConfig = indexBy('grade', PiggyBank)
}
