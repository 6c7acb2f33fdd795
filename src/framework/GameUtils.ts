import { byteLength } from '../../common/byteLength'
import { heldOffset } from '../../common/heldOffset'
import { weekdayOf } from '../../common/weekdayOf'
import type { Node, Point } from '../engine/Node'
import { platform } from '../engine/platform'
import { LocalStorageDefine } from './LocalStorageDefine'
import { LocalStorageHelper } from './LocalStorageHelper'
import { ModuleDefine } from './ModuleDefine'
import { UIContainerType } from './UIContainer'
import { UIManager } from './UIManager'

/** How a remaining time is written. */
export const FormatLeftTimeType = { D_H_M: 1, H_M: 2, H_M_S: 3 } as const
export type FormatLeftTimeType = (typeof FormatLeftTimeType)[keyof typeof FormatLeftTimeType]

const minute = 60
const hour = 60 * minute
const day = 24 * hour

const numberSuffixes = [[1e12, 'T'], [1e9, 'B'], [1e6, 'M'], [1e3, 'K']] as const

type JsonRecord = Readonly<Record<string, unknown>>

/** Small helpers that nearly every feature uses. Times are whole seconds, but for `GetWeekDay`. */
export class GameUtils {
  static PopCenterTips(text: string): void {
    UIManager.open(ModuleDefine.CenterTipsUI, UIContainerType.topPopUIType, { tipsTxt: text })
  }

  /** Asks for the consent to the agreements; false when it was given already. */
  static CheckShowPrivacy(isPrivacyPolicy: boolean): boolean {
    if (LocalStorageHelper.GetBoolean(LocalStorageDefine.PRIVACY_AGREE, false, false)) return false
    UIManager.open(ModuleDefine.PrivacyUI, UIContainerType.popUIType, { isPrivacyPolicy })
    return true
  }

  // Remaining times

  static FormatLeftTime(seconds: number, type: FormatLeftTimeType): string {
    const hours = Math.floor(seconds / hour)
    const minutes = Math.floor((seconds % hour) / minute)
    if (type === FormatLeftTimeType.H_M) return `${hours}时${minutes}分`
    if (type === FormatLeftTimeType.H_M_S) return `${hours}时${minutes}分${Math.floor(seconds % minute)}秒`
    return `${Math.floor(hours / 24)}天${hours % 24}时${minutes}分`
  }

  static FormatLeftTimeToHMS(seconds: number): string {
    const parts = [seconds / hour, (seconds % hour) / minute, seconds % minute]
    return parts.map((part) => String(Math.floor(part)).padStart(2, '0')).join(':')
  }

  // Days, which begin at the device's midnight

  static GetTargetTimeZeroTime(time: number): number {
    return startOfDay(dayOf(time))
  }

  static GetTargetTimeAfterDayEndTime(time: number, days: number): number {
    return startOfDay(dayOf(time) + days)
  }

  /**
   * When a season of so many days ends, of which the server tells the first midnight. It knows only the present offset of the
   * player's clock: in summer time, a midnight of before reads as 23:00 of the last day.
   */
  static GetSeasonEndTime(start: number, days: number): number {
    const change = offsetAt(platform.now() / 1000) - offsetAt(start)
    return GameUtils.GetTargetTimeAfterDayEndTime(start + Math.max(0, change), days)
  }

  /** 1 on the day of the start, 2 on the next. */
  static GetCurDayByTwoTime(start: number, now: number): number {
    return dayOf(now) - dayOf(start) + 1
  }

  static checkIsTheSameDay(time: number, other: number): boolean {
    return dayOf(time) === dayOf(other)
  }

  /** Monday is 1, Sunday 7. Takes milliseconds; without them it is today's. */
  static GetWeekDay(milliseconds?: number): number {
    return weekdayOf(dayOf((milliseconds || platform.now()) / 1000))
  }

  // Numbers and texts

  /** At most one decimal and a suffix for thousands and more, cut and never rounded up. */
  static FormatNumber(value: number): string {
    const suffix = numberSuffixes.find(([size]) => value >= size)
    if (!suffix) return String(value)
    const tenths = Math.floor(value / (suffix[0] / 10))
    return `${tenths / 10}${suffix[1]}`
  }

  /** Chinese characters count 2, Latin letters 1. */
  static GetByteLength(text: string): number {
    return byteLength(text)
  }

  // Loosely typed records

  static GetJsonValue<Value = unknown>(record: JsonRecord | null | undefined, key: string, byDefault?: Value): Value | undefined {
    const value = record?.[key] as Value | undefined
    return record && value === undefined ? byDefault : value
  }

  static GetJsonValueToString(record: JsonRecord | null | undefined, key: string, byDefault = ''): string {
    if (!record) return ''
    const value = record[key]
    if (value === undefined) return byDefault
    return typeof value === 'object' ? JSON.stringify(value) : String(value)
  }

  /** A copy that may be changed, with lists, maps and records of its own; of nothing an empty record. */
  static DeepClone<Value extends object>(value: Value | null | undefined): Value {
    return copyOf(value ?? {}) as Value
  }

  /** 5 gives 1, 0, 1: the lowest bit first, up to the highest that is set. */
  static BitNumToList(bits?: number): number[] {
    const list: number[] = []
    for (let rest = bits ?? 0; rest > 0; rest = Math.floor(rest / 2)) list.push(rest % 2 === 1 ? 1 : 0)
    return list
  }

  static mapToObject<Value>(
    map: ReadonlyMap<number | string, Value> | null | undefined,
    record: Record<string, Value> = Object.create(null) as Record<string, Value>,
  ): Record<string, Value> {
    map?.forEach((value, key) => { record[key] = value })
    return record
  }

  static objectToNumberMap<Value>(
    record: Readonly<Record<string, Value>> | null | undefined,
    map = new Map<number, Value>(),
  ): Map<number, Value> {
    for (const [key, value] of Object.entries(record ?? {})) map.set(Number(key), value)
    return map
  }

  static MapAddValue<Key>(map: Map<Key, number>, key: Key, amount: number): void {
    map.set(key, (map.get(key) ?? 0) + amount)
  }

  // Places

  /** Moves the position itself. */
  static TransformPosition<Position extends Point>(position: Position, offset?: Partial<Point> | null): Position {
    position.x += offset?.x ?? 0
    position.y += offset?.y ?? 0
    return position
  }

  /** Where one node's anchor lies as seen from another. */
  static ConvertToNodeSpaceARFromNode(node: Node, from: Node): Point {
    const { x, y } = node.toWorld()
    return from.toLocal(x, y)
  }
}

/** Seconds by which local time is ahead of UTC. */
function offsetAt(time: number): number {
  return heldOffset(platform.utcOffset(time * 1000)) * minute
}

/** The number of the local day to which a time belongs. */
function dayOf(time: number): number {
  return Math.floor((time + offsetAt(time)) / day)
}

/** Its midnight. Where the clocks change at midnight itself, the first moment that they count to this day. */
function startOfDay(number: number): number {
  const midnight = number * day
  const starts = [midnight - offsetAt(midnight - day), midnight - offsetAt(midnight + day)]
  const earlier = Math.min(...starts)
  return dayOf(earlier) === number ? earlier : Math.max(...starts)
}

function copyOf(value: unknown): unknown {
  if (typeof value !== 'object' || value === null) return value
  if (Array.isArray(value)) return value.map(copyOf)
  if (value instanceof Map) return new Map([...value].map(([key, part]) => [key, copyOf(part)]))
  const copy: Record<string, unknown> = {}
  for (const key of Object.keys(value)) copy[key] = copyOf((value as JsonRecord)[key])
  return copy
}
