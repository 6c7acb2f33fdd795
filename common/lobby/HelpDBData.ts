import { byId } from '../table'
import { HelpConfig } from './HelpConfig'

export class HelpDBData {
  static readonly GetHelpConfig = byId(HelpConfig)
}
