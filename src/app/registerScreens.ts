import { addPrefabs, type Prefab } from '../engine/assets'
import { ModuleDefine, screenPath } from '../framework/ModuleDefine'

/** The tree of each screen, under its key in the screen table. */
export type Screens = Readonly<Record<keyof typeof ModuleDefine, Prefab>>

export function registerScreens(screens: Partial<Screens>): void {
  for (const [key, prefab] of Object.entries(screens)) {
    addPrefabs({ [screenPath(ModuleDefine[key as keyof typeof ModuleDefine])]: prefab })
  }
}
