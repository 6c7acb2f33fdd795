/*
 * Turns the flat advert rows into nested maps for direct lookup.
 */
import { lazy } from '../table'
import { AdConfig, type AdRow } from './AdConfig'

/** The places for adverts by channel and scene. */
export class AdDBData {
  static readonly GetAdConfig = lazy((): ReadonlyMap<string, ReadonlyMap<number, AdRow>> => {
    const channels = new Map<string, Map<number, AdRow>>()
    // A channel's first row creates its inner map; a repeated scene replaces the earlier row.
    for (const row of AdConfig.config) channels.set(row.main_channel, (channels.get(row.main_channel) ?? new Map()).set(row.scene_id, row))
    return channels
  })
}
