/*
 * Gives the feature rows by id, for `moduleOpenState` to look up.
 */
import { indexBy } from '../table'
import { ModuleOpenConfig } from './ModuleOpenConfig'

export class ModuleDBData {
  static readonly GetModuleOpenConfig = indexBy('id', ModuleOpenConfig)
}
