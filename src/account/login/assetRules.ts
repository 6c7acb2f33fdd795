/*
 * Decides which of two versions is newer, which addresses may be fetched, and which files may be
 * written, and formats byte counts for display. A file passes only if both its path and its
 * checksum do.
 */
import { md5 } from '@noble/hashes/legacy.js'
import { bytesToHex } from '@noble/hashes/utils.js'
import type { AssetRules } from '../../engine/remoteAssets'

const ownMachine = /^(localhost|127\.0\.0\.1|\[::1\])$/

/** Which releases are newer, and what of them may come onto the device. */
export const assetRules: AssetRules = {
  // Below zero means that the local version is older. Parts are compared as numbers, so 1.2.9
  // against 1.2.10 gives -1.
  compareVersions(local, remote) {
    console.log(`version local: ${local}, remote: ${remote}`)
    const remoteParts = remote.split('.')
    const localParts = local.split('.')
    const differences = localParts.map((part, place) => parseInt(part) - parseInt(remoteParts[place] ?? '0'))
    return differences.find((difference) => difference !== 0) ?? (remoteParts.length > localParts.length ? -1 : 0)
  },

  // Plain http is accepted only for this machine; an address that cannot be parsed is refused.
  mayFetch(address) {
    try {
      const { protocol, hostname } = new URL(address)
      return protocol === 'https:' || (protocol === 'http:' && ownMachine.test(hostname))
    } catch {
      return false
    }
  },

  mayWrite(path) {
    const isPlain = path !== '' && !/[\\:\0]/.test(path)
    return isPlain && path.split('/').every((part) => part !== '' && part !== '.' && part !== '..')
  },

  // An entry without a checksum never passes.
  checkFile(entry, bytes) {
    return assetRules.mayWrite(entry.path) && bytesToHex(md5(bytes)) === entry.md5?.toLowerCase()
  },
}

export function formatSize(bytes: number): string {
  const [size, unit] = bytes >= 1_048_576 ? [bytes / 1_048_576, 'MB'] : [bytes / 1024, 'KB']
  return `${size.toFixed(2)}${unit}`
}
