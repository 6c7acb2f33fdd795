import { type LoadCallback, loadPrefab, type Prefab } from '../engine/assets'
import { guarded } from '../engine/guard'
import { type ScreenEntry, screenPath } from './ModuleDefine'

/** Folders without a live screen whose prefabs are kept. */
const maxWaitingFolders = 10

/** Loads one prefab once and keeps it. */
class UIPrefabLoader {
  private _loadState: 'NONE' | 'LOADING' | 'COMPLETE' | 'RELEASE' = 'NONE'
  private _completeCallbacks: LoadCallback<Prefab>[] = []
  private _prefab: Prefab | null = null

  load(entry: ScreenEntry, done: LoadCallback<Prefab>): void {
    if (this._loadState === 'COMPLETE') {
      guarded(done, null, this._prefab)
      return
    }
    this._completeCallbacks.push(done)
    if (this._loadState === 'LOADING') return
    this._loadState = 'LOADING'
    loadPrefab(screenPath(entry), (error, prefab) => this.complete(error, prefab))
  }

  get isLoading(): boolean {
    return this._loadState === 'LOADING'
  }

  unload(): void {
    this._prefab = null
    this._loadState = 'RELEASE'
  }

  private complete(error: Error | null, prefab: Prefab | null): void {
    if (this._loadState === 'RELEASE') return
    // One who joins while the others are called is called as well.
    for (const done of this._completeCallbacks) guarded(done, error, prefab)
    this._completeCallbacks = []
    if (this._loadState !== 'LOADING') return
    this._prefab = prefab
    this._loadState = prefab ? 'COMPLETE' : 'NONE'
  }
}

/** The prefabs of one folder, with the number of live screens made of each. */
class UIModuleLoader {
  private _moduleState: 'NONE' | 'LOAD' | 'WAIT_RELEASE' | 'CLOSE' = 'NONE'
  private readonly _prefabMap = new Map<string, UIPrefabLoader>()
  private readonly _refMap = new Map<string, number>()

  load(entry: ScreenEntry, done: LoadCallback<Prefab>): void {
    this._moduleState = 'LOAD'
    const loader = this._prefabMap.get(entry.prefabName) ?? new UIPrefabLoader()
    this._prefabMap.set(entry.prefabName, loader)
    loader.load(entry, done)
  }

  unload(): void {
    for (const loader of this._prefabMap.values()) loader.unload()
    this._prefabMap.clear()
  }

  close(): void {
    this._moduleState = 'CLOSE'
  }

  checkLoadValid(): boolean {
    return this._moduleState === 'LOAD'
  }

  addRef({ prefabName }: ScreenEntry): void {
    this._refMap.set(prefabName, (this._refMap.get(prefabName) ?? 0) + 1)
  }

  decRef({ prefabName }: ScreenEntry): void {
    this._refMap.set(prefabName, Math.max(0, (this._refMap.get(prefabName) ?? 0) - 1))
  }

  /** True while a screen of this folder lives. */
  checkRef(): boolean {
    return [...this._refMap.values()].some((count) => count > 0)
  }

  checkLoading(): boolean {
    return [...this._prefabMap.values()].some(({ isLoading }) => isLoading)
  }

  readyToRelease(): void {
    this._moduleState = 'WAIT_RELEASE'
  }

  checkRelease(): boolean {
    return !this.checkRef() && this._moduleState === 'WAIT_RELEASE'
  }
}

/** Loads screens' prefabs and keeps them while a screen of their folder lives, and for the last folders closed. */
class UILoaderManager {
  private readonly _moduleMap = new Map<string, UIModuleLoader>()
  /** Folders without a live screen, the oldest first. */
  private readonly _releaseQueue: { moduleConfig: ScreenEntry }[] = []

  /** Calls back once, unless the folder is released before. It may do so within this call. */
  load(entry: ScreenEntry, done: LoadCallback<Prefab>): void {
    const loader = this._moduleMap.get(entry.moduleName) ?? new UIModuleLoader()
    this._moduleMap.set(entry.moduleName, loader)
    loader.load(entry, done)
  }

  /** Whether a completed load of the folder is still wanted. */
  checkLoadValid({ moduleName }: ScreenEntry): boolean {
    return this._moduleMap.get(moduleName)?.checkLoadValid() ?? false
  }

  addRef(entry: ScreenEntry): void {
    this._moduleMap.get(entry.moduleName)?.addRef(entry)
  }

  decRef(entry: ScreenEntry): void {
    const loader = this._moduleMap.get(entry.moduleName)
    if (!loader) return
    loader.decRef(entry)
    // A screen that is on its way is still wanted: a battle that begins closes the last result, and would never be seen.
    if (loader.checkRef() || loader.checkLoading()) return
    loader.readyToRelease()
    const isWaiting = this._releaseQueue.some(({ moduleConfig }) => moduleConfig.moduleName === entry.moduleName)
    if (!isWaiting) this._releaseQueue.push({ moduleConfig: entry })
    this.releaseOldest()
  }

  /** Gives up the folder's pending loads: they complete, but nobody wants them any more. */
  close({ moduleName }: ScreenEntry): void {
    this._moduleMap.get(moduleName)?.close()
    this._moduleMap.delete(moduleName)
  }

  closeAll(): void {
    this._moduleMap.clear()
  }

  unload({ moduleName }: ScreenEntry): void {
    this._moduleMap.get(moduleName)?.unload()
    this._moduleMap.delete(moduleName)
  }

  private releaseOldest(): void {
    if (this._releaseQueue.length <= maxWaitingFolders) return
    const { moduleConfig } = this._releaseQueue.shift()!
    // A folder that was opened again in the meantime is kept.
    if (this._moduleMap.get(moduleConfig.moduleName)?.checkRelease()) this.unload(moduleConfig)
  }
}

export const UILoaderMgr = new UILoaderManager()
