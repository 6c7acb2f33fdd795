/*
 * Objects, booleans and numbers are turned into text on top of `GetItem` and `SetItem`, and every
 * access gets its key from `fullKey`. A value must be read and removed with the same `isPerPlayer`
 * it was written with, or another entry is met.
 */
import { platform } from '../engine/platform'
import { services } from './services'

/** Small values on the device, each player's own unless `isPerPlayer` is false. */
export class LocalStorageHelper {
  static GetItem(key: string, isPerPlayer = true): string | null {
    return platform.storage.get(fullKey(key, isPerPlayer))
  }

  static SetItem(key: string, text: string, isPerPlayer = true): void {
    platform.storage.set(fullKey(key, isPerPlayer), text)
  }

  static RemoveItme(key: string, isPerPlayer = true): void {
    platform.storage.remove(fullKey(key, isPerPlayer))
  }

  /** Null when there is nothing or it cannot be read. */
  static GetObject<Value>(key: string, isPerPlayer = true): Value | null {
    const text = this.GetItem(key, isPerPlayer)
    if (!text) return null
    try {
      return JSON.parse(text) as Value
    } catch {
      return null
    }
  }

  static SetObject(key: string, value: unknown, isPerPlayer = true): void {
    this.SetItem(key, JSON.stringify(value), isPerPlayer)
  }

  static GetBoolean(key: string, byDefault = false, isPerPlayer = true): boolean {
    const text = this.GetItem(key, isPerPlayer)
    // Any stored text but `true` counts as false; the default serves only a missing or empty one.
    return text ? text === 'true' : byDefault
  }

  static SetBoolean(key: string, value: boolean, isPerPlayer = true): void {
    this.SetObject(key, value, isPerPlayer)
  }

  static GetNumber(key: string, byDefault = 0, isPerPlayer = true): number {
    const text = this.GetItem(key, isPerPlayer)
    const value = Number(text)
    // The text is tested too, because `Number(null)` is 0 and would hide the default. A stored
    // zero is the text `0`, which passes.
    return text && !Number.isNaN(value) ? value : byDefault
  }

  static SetNumber(key: string, value: number, isPerPlayer = true): void {
    this.SetObject(key, value, isPerPlayer)
  }
}

function fullKey(key: string, isPerPlayer: boolean): string {
  // For player 7 the key `BATTLE_DATA` becomes `7_BATTLE_DATA`.
  return isPerPlayer ? `${services.playerId()}_${key}` : key
}
