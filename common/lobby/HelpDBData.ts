/*
 * Finds a help text by its id, through an index over the help table.
 */
import { indexBy } from '../table'
import { HelpConfig } from './HelpConfig'

export class HelpDBData {
  static readonly GetHelpConfig = indexBy('id', HelpConfig)
}
