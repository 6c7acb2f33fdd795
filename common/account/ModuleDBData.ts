import { byId } from '../table'
import { ModuleOpenConfig } from './ModuleOpenConfig'

export class ModuleDBData {
  static readonly GetModuleOpenConfig = byId(ModuleOpenConfig)
}
