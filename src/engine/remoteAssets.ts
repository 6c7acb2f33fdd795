// What a phone may offer to bring the game's own files up to date. A page in a browser is always the newest and has none.

/** A file of a release, as its manifest names it. */
export interface AssetEntry {
  /** Below the storage folder. */
  readonly path: string
  /** Of the bytes as they are downloaded. */
  readonly md5?: string
}

/** What the game decides; nothing that it refuses is fetched, written or used, and such a file counts as failed. */
export interface AssetRules {
  /** Below 0 when the second version is newer. */
  compareVersions(local: string, remote: string): number
  /** Asked before each download, also after a redirection. */
  mayFetch(address: string): boolean
  /** Asked before each file is written, also for what an archive holds. */
  mayWrite(path: string): boolean
  /** Asked after each download. */
  checkFile(entry: AssetEntry, bytes: Uint8Array): boolean
}

export type AssetEvent =
  | { readonly type: 'noLocalManifest' | 'manifestNotLoaded' | 'manifestNotRead' | 'upToDate' | 'newVersion' }
  | { readonly type: 'progress', readonly share: number, readonly bytes: number, readonly totalBytes: number }
  | { readonly type: 'finished' | 'failed' | 'notUnpacked', readonly message: string }
  | { readonly type: 'fileFailed', readonly file: string, readonly message: string }

/** One release on its way. What happens is told by events, between two frames. */
export interface AssetUpdate {
  onEvent: ((event: AssetEvent) => void) | null
  /** Null until it is loaded, and when it cannot be. */
  readonly localManifest: { readonly address: string, readonly searchPaths: readonly string[] } | null
  /** The manifest that came with the game. */
  loadLocalManifest(): void
  check(): void
  /** Files that have arrived wait elsewhere: only a whole release comes into the storage folder, with its last file. */
  download(): void
  /** Only what has failed. */
  downloadAgain(): void
  readonly totalBytes: number
}

export interface RemoteAssets {
  /** The folder in which the game may write; empty if unknown. */
  readonly writablePath: string
  /** Where the game's files are looked for, the first places first. */
  searchPaths: readonly string[]
  createUpdate(storagePath: string, rules: AssetRules): AssetUpdate
}
