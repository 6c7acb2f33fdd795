import type { Player } from './Player'

/** One of the entries, each as likely as its weight says. */
export function draw<Entry extends { readonly weight: number }>(player: Player, entries: readonly Entry[]): Entry {
  let rest = player.random() * entries.reduce((sum, { weight }) => sum + weight, 0)
  return entries.find(({ weight }) => (rest -= weight) < 0) ?? entries[entries.length - 1]
}
