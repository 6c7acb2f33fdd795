/*
 * Plays a device that looks for a new release and downloads it, at the pace of the test. A check
 * or a download only queues steps; each goOn runs one of them, which fetches a file or ends the
 * round and reports through onEvent. The rules handed to createUpdate decide what is accepted, so
 * they must be there before the first step runs.
 */
import { createHash } from 'node:crypto'
import type { AssetEntry, AssetEvent, AssetRules, AssetUpdate, RemoteAssets } from '../../src/engine/remoteAssets'

interface RemoteFile extends AssetEntry {
  readonly address: string
  /** What arrives, one try after the other; the last one for all further tries. */
  readonly tries: readonly string[]
}

/** A file of a release as it should be; what arrives may differ. */
export function remoteFile(path: string, text: string, { tries = [text], address = `https://files.example/${path}` } = {}): RemoteFile {
  // The checksum is that of the proper text even when the tries deliver another, so a damaged
  // arrival can be told apart.
  return { path, md5: createHash('md5').update(text).digest('hex').toUpperCase(), address, tries }
}

/** A phone's own way to new files. It goes on by one answer or one file whenever the test wants it. */
export class ScriptedAssets implements RemoteAssets, AssetUpdate {
  readonly writablePath = '/data/'
  searchPaths: readonly string[] = ['/app/']
  localManifest: AssetUpdate['localManifest'] = null
  onEvent: ((event: AssetEvent) => void) | null = null
  /** What lies on the device now, by its full path. */
  readonly written = new Map<string, string>()
  isOnline = true
  private storagePath = ''
  private rules!: AssetRules
  private readonly tried = new Map<string, number>()
  private failed: readonly RemoteFile[] = []
  private readonly arrived = new Map<string, string>()
  private work: (() => void)[] = []

  constructor(private readonly version: string, private readonly files: readonly RemoteFile[]) {}

  createUpdate(storagePath: string, rules: AssetRules): AssetUpdate {
    this.storagePath = storagePath
    this.rules = rules
    return this
  }

  loadLocalManifest(): void {
    this.localManifest = { address: '/app/project.manifest', searchPaths: [`${this.storagePath}/`] }
  }

  get totalBytes(): number {
    return this.files.reduce((sum, { tries }) => sum + tries.at(-1)!.length, 0)
  }

  check(): void {
    this.work.push(() => {
      // A negative result means that the installed 1.0.3 is older than the release.
      const isNewer = this.rules.compareVersions('1.0.3', this.version) < 0
      this.onEvent?.({ type: !this.isOnline ? 'manifestNotLoaded' : isNewer ? 'newVersion' : 'upToDate' })
    })
  }

  download(): void {
    this.start(this.files)
  }

  downloadAgain(): void {
    // The list is handed over before start puts an empty one in its place, so just the refused
    // files are fetched again.
    this.start(this.failed)
  }

  private start(files: readonly RemoteFile[]): void {
    this.failed = []
    this.work = [...files.map((file) => () => this.fetch(file)), () => {
      // Nothing reaches the device until a round ends without a failure; what arrived in earlier
      // rounds is still held and is written with the rest.
      if (this.failed.length === 0) for (const [path, text] of this.arrived) this.written.set(path, text)
      this.onEvent?.({ type: this.failed.length > 0 ? 'failed' : 'finished', message: this.version })
    }]
  }

  private fetch(file: RemoteFile): void {
    const place = this.tried.get(file.path) ?? 0
    this.tried.set(file.path, place + 1)
    // With the tries 'bad' and 'good', the first fetch gets 'bad', the second and all later ones
    // 'good'.
    const text = file.tries[place] ?? file.tries.at(-1)!
    const { mayFetch, mayWrite, checkFile } = this.rules
    if (mayFetch(file.address) && mayWrite(file.path) && checkFile(file, new TextEncoder().encode(text))) {
      this.arrived.set(`${this.storagePath}/${file.path}`, text)
      const bytes = [...this.arrived.values()].join('').length
      this.onEvent?.({ type: 'progress', share: bytes / this.totalBytes, bytes, totalBytes: this.totalBytes })
    } else {
      this.failed = [...this.failed, file]
      this.onEvent?.({ type: 'fileFailed', file: file.path, message: 'refused' })
    }
  }

  goOn(): void {
    this.work.shift()?.()
  }
}
