import { MsgDef } from '../protocol/messages'
import { calendarPart, type Player } from './Player'

/** What accounts have started that were created before features had names. */
const firstFeatures = [
  'bag', 'formation', 'stageProgress', 'collections', 'temple', 'playerValues', 'level',
  'energy', 'fights', 'dailyItems', 'mall', 'cardGrowth', 'chips',
]

/** One request of a player: done and then answered, or not done at all. What is to be sent to him comes with its promise. */
export async function runRequest(player: Player, work: (player: Player) => void): Promise<Uint8Array[]> {
  let frames: Uint8Array[] = []
  const { now } = player
  await player.store.run(() => {
    begin(player)
    work(player)
    settle(player)
    player.save()
    frames = player.takeFrames()
  }, () => {
    player.undo()
    player.now = now
  })
  return frames
}

/** What follows of itself. */
export function settle(player: Player): void {
  if (!player.isUnsettled) return
  player.beginSettling()
  for (const feature of player.features) feature.settle?.(player)
}

/** Sets the player's clock, and gives him what is new since his last request. */
function begin(player: Player): void {
  const { features, settings } = player
  const now = Math.floor(settings.clock())
  /** Since his last request the clock was set back by so much; less than 0 as a rule. */
  const seconds = player.now - now
  player.now = now
  const { isCreated, features: known } = player.read(calendarPart)
  const started = isCreated && known.length === 0 ? firstFeatures : known
  const missing = features.filter(({ name }) => !started.includes(name))
  const { isNewDay } = player
  // The client judges by its clock what is of today: it must have passed midnight as well.
  if (isNewDay || seconds > 0) player.send(MsgDef.common.sc_heart_beat_ping, { time1: player.now, time2: player.now })
  if (seconds > 0) player.tell('clockSetBack', { seconds })
  if (missing.length === 0 && !isNewDay) return
  player.isBeingCreated = true
  for (const feature of missing) feature.create?.(player)
  player.isBeingCreated = false
  for (const feature of isNewDay ? features : missing) feature.newDay?.(player)
  const names = [...started, ...missing.map(({ name }) => name)]
  Object.assign(player.change(calendarPart), { isCreated: true, features: names, day: player.today })
}
