import { onEveryFrame } from './frame'
import { guarded } from './guard'
import { Node } from './Node'
import { hasPicture } from './pictures'

// Everything that is loaded by path: screens and figures as prefabs, pictures, sounds.
// A load never completes within the call that asks for it, and loads complete in the order asked for.

/** Makes a new tree of nodes at every call. */
export type Prefab = () => Node

/** Receives an error, or what was asked for. */
export type LoadCallback<Asset> = (error: Error | null, asset: Asset | null) => void

const prefabs = new Map<string, Prefab>()
const families: { folder: string; find: (name: string) => Prefab | null }[] = []
const sounds = new Set<string>()

/** Registers prefabs under their asset paths. */
export function addPrefabs(byPath: Record<string, Prefab>): void {
  for (const [path, prefab] of Object.entries(byPath)) prefabs.set(path, prefab)
}

/** Registers a folder whose prefabs follow a rule: `find` gets the rest of the path. */
export function addPrefabFamily(folder: string, find: (name: string) => Prefab | null): void {
  families.push({ folder, find })
}

/** Without any list of sounds every path is taken to be right. */
export function addSounds(paths: Iterable<string>): void {
  for (const path of paths) sounds.add(path)
}

/** For what must be seen in the same frame. */
export function findPrefab(path: string): Prefab | null {
  const known = prefabs.get(path)
  if (known) return known
  for (const { folder, find } of families) {
    const prefab = path.startsWith(folder) ? find(path.slice(folder.length)) : null
    if (!prefab) continue
    prefabs.set(path, prefab)
    return prefab
  }
  return null
}

interface Load {
  path: string
  find: (path: string) => unknown
  done: LoadCallback<never>
}
let loads: Load[] = []

export function loadPrefab(path: string, done: LoadCallback<Prefab>): void {
  loads.push({ path, find: findPrefab, done })
}

/** Answers the path itself, to be set as the frame of a sprite. */
export function loadPicture(path: string, done: LoadCallback<string>): void {
  loads.push({ path, find: (name) => (hasPicture(name) ? name : null), done })
}

/** Answers the path itself, to be given to the platform's audio. */
export function loadSound(path: string, done: LoadCallback<string>): void {
  loads.push({ path, find: (name) => (sounds.size === 0 || sounds.has(name) ? name : null), done })
}

export function hasPendingLoads(): boolean {
  return loads.length > 0
}

/** Completes what was asked for before this call. */
export function completeLoads(): void {
  const ready = loads
  loads = []
  for (const { path, find, done } of ready) {
    const asset = guarded(find, path) ?? null
    const error = asset === null ? new Error(`There is no asset "${path}"`) : null
    if (error) console.error(error.message)
    guarded(done as LoadCallback<unknown>, error, asset)
  }
}

onEveryFrame(completeLoads)

/** Instances that wait for whoever needs one next. */
export const spares = new Map<Prefab, Node>()

/** Makes an instance ahead of need; null when one is there already. */
export function makeSpare(path: string): Node | null {
  const prefab = findPrefab(path)
  if (!prefab || spares.has(prefab)) return null
  const spare = instantiate(prefab)
  spares.set(prefab, spare)
  return spare
}

/** Makes an instance, or takes the spare one; a prefab that fails leaves an empty node in its place. */
export function instantiate(prefab: Prefab): Node {
  const spare = spares.get(prefab)
  if (spare) {
    spares.delete(prefab)
    return spare
  }
  return guarded(prefab) ?? new Node('Failed')
}
