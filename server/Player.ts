import { heldOffset } from '../common/heldOffset'
import type { Item } from '../common/inventory/Bag'
import { encodeFrame } from '../protocol/frame'
import { messageType, type MessageDraft, type MsgId } from '../protocol/messages'
import { asBytes, textOf } from './columnText'
import type { GameEvents } from './events'
import type { Feature, Sale } from './Feature'
import { definePart, type Frozen, type Part } from './Part'
import type { GameSettings } from './settings'
import type { Store } from './Store'

/** Seconds of a day. */
export const DAY = 86_400

export interface PlayerRow {
  readonly id: number
  readonly account: number
  /** The game server that he plays on. */
  readonly server: number
}

/** `utcOffset`: minutes that his clock is ahead of UTC. `day`: the last one that he was given. `features`: those that have been created for him. */
export const calendarPart = definePart('calendar', () => ({ isCreated: false, features: [] as string[], day: 0, utcOffset: 0 }))

/** A player as the features see him: his parts, his clock, and the messages to him. */
export class Player {
  /** Server time in whole seconds, the same all through one request. */
  now = 0
  /** The next moment at which something happens by itself, such as an energy point or midnight. */
  wakeTime = Infinity
  /** When what follows of itself was last done. */
  private settledAt = Infinity
  private readonly parts = new Map<string, object>()
  private readonly changed = new Set<string>()
  private frames: Uint8Array[] = []

  /** Plays on the machine that the server runs on. */
  isOnOwnMachine = false
  /** Whether his client has been sent all data, so that it can be told of changes. */
  isHallShown = false
  /** Nothing is told while he gets what he starts with. */
  isBeingCreated = false

  constructor(
    readonly row: PlayerRow,
    readonly store: Store,
    readonly settings: GameSettings,
    readonly features: readonly Feature[],
  ) {}

  get id(): number {
    return this.row.id
  }

  /** He may change it at any time. */
  get name(): string {
    const { name } = this.store.sql(`SELECT ${asBytes('name')} FROM players WHERE id = ?`).get(this.id) as { name: Buffer }
    return textOf(name)
  }

  /** The number of his local day; grows by one at his midnight. One that has begun goes on when the clock is set back over that. */
  get today(): number {
    const today = this.dayOf(this.now)
    return today === this.read(calendarPart).day - 1 ? today + 1 : today
  }

  /** Whether his day has begun and he has not been given it yet. */
  get isNewDay(): boolean {
    return this.today !== this.read(calendarPart).day
  }

  /** In a new day: whether the clock was days ahead in the last one. What was noted then for times to come begins anew. */
  get wasAhead(): boolean {
    return this.today < this.read(calendarPart).day
  }

  /** The number of the local day to which a time belongs, in server seconds. */
  dayOf(time: number): number {
    return Math.floor((time + this.read(calendarPart).utcOffset * 60) / DAY)
  }

  /** The time as his clock of now tells it: on that day of his, even if he has travelled since. */
  timeWithin(day: number, time: number): number {
    const start = this.startOf(this.dayOf(this.now) - (this.today - day))
    return Math.min(Math.max(time, start), start + DAY - 1)
  }

  /** When his day began, in server seconds. */
  get midnight(): number {
    return this.startOf(this.today)
  }

  private startOf(day: number): number {
    return day * DAY - this.read(calendarPart).utcOffset * 60
  }

  /** His days follow his phone's clock. */
  moveTo(utcOffset: number): void {
    this.change(calendarPart).utcOffset = heldOffset(utcOffset)
  }

  /** Whether he gets products without a payment. */
  get buysForFree(): boolean {
    const { freePurchases } = this.settings
    return freePurchases === 'ownMachine' ? this.isOnOwnMachine : freePurchases
  }

  read<State extends object>(part: Part<State>): Frozen<State> {
    return this.load(part) as Frozen<State>
  }

  /** The part to be changed in place: it is saved with the request. */
  change<State extends object>(part: Part<State>): State {
    this.changed.add(part.name)
    return this.load(part)
  }

  /** Goes out, in this order, as soon as the request is saved. */
  send<Id extends MsgId>(id: Id, message: MessageDraft<Id> = {}): void {
    this.frames.push(encodeFrame(id, messageType(id), message))
  }

  /** Tells the features that something has happened to him, once, when it is done. */
  tell<Name extends keyof GameEvents>(name: Name, event: GameEvents[Name]): void {
    if (this.isBeingCreated) return
    for (const { hears } of this.features) hears?.[name]?.(this, event)
  }

  /** What the features add to the award of a won fight. */
  winExtras(stageType: number, stageID: number): Item[] {
    return this.features.flatMap((feature) => feature.winExtras?.(this, stageType, stageID) ?? [])
  }

  /** How a product is sold, if anybody sells it. */
  findSale(itemIndex: number): Sale | undefined {
    return this.features.find(({ sells }) => sells?.products.includes(itemIndex))?.sells
  }

  /** Calls the features up again at that time, if not before. */
  wakeAt(time: number): void {
    this.wakeTime = Math.min(this.wakeTime, time)
  }

  /** Whether something can follow of itself: he has changed, a time has come, or the clock was set back. */
  get isUnsettled(): boolean {
    return this.changed.size > 0 || this.now >= this.wakeTime || this.now < this.settledAt
  }

  /** Whatever follows of itself is done now, and names the next time for it by `wakeAt`. */
  beginSettling(): void {
    this.settledAt = this.now
    this.wakeTime = this.midnight + DAY
  }

  save(): void {
    for (const name of this.changed) {
      const state = JSON.stringify(this.parts.get(name))
      this.store.sql('INSERT INTO parts (player, name, state) VALUES (?, ?, ?) ON CONFLICT DO UPDATE SET state = excluded.state').run(this.id, name, state)
    }
    this.changed.clear()
  }

  /** Drops what was changed but not saved; it is read again when needed. */
  undo(): void {
    this.parts.clear()
    this.changed.clear()
    this.frames = []
    this.isBeingCreated = false
    this.settledAt = Infinity
  }

  takeFrames(): Uint8Array[] {
    const frames = this.frames
    this.frames = []
    return frames
  }

  private load<State extends object>(part: Part<State>): State {
    let state = this.parts.get(part.name) as State | undefined
    if (!state) {
      const row = this.store.sql('SELECT state FROM parts WHERE player = ? AND name = ?').get(this.id, part.name) as { state: string } | undefined
      state = row ? fillIn(JSON.parse(row.state) as Partial<State>, part.create()) : part.create()
      this.parts.set(part.name, state)
    }
    return state
  }
}

/** What is stored, with what has been added since then: fields of the part, and entries of its records, such as a new kind of stage. */
function fillIn<State extends object>(stored: Partial<State>, fresh: State): State {
  const state = { ...fresh, ...stored }
  for (const name of Object.keys(fresh) as (keyof State)[]) {
    const [value, added] = [state[name], fresh[name]]
    if (isRecord(value) && isRecord(added)) state[name] = { ...added, ...value }
  }
  return state
}

function isRecord(value: unknown): value is object {
  return typeof value === 'object' && value !== null && !Array.isArray(value)
}
