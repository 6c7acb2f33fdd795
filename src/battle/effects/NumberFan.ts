import type { Monster } from '../fighters/Monster'
import type { DamageEffect } from './DamageEffect'

/** Where a number stands, seen from the middle of the monster. */
export interface NumberPlace {
  readonly x: number
  readonly y: number
  readonly scale: number
  readonly angle: number
}

/** Further to the right there is more room on a boss's left. */
const BOARD_MIDDLE = 210

/** Beside a small body, in turn on its right and its left: how far out, and how far up. */
const FAN = [[16, 20], [8, 44], [18, -2]] as const
/** The second number of a hit stands below the outer end of the first. */
const SECOND = { x: 20, y: -19, scale: 0.66 } as const
const TILT = 7

/** Beside a boss's head, one below the other. */
const COLUMN = { length: 5, gap: 30 } as const

/** Spreads the numbers of one monster so that they can be read: a new one covers none, but may take the place of an old one. */
export class NumberFan {
  private readonly shown: (DamageEffect | undefined)[] = []
  private turn = -1
  private time = -1
  private attackerId = -1

  /** The place of a new number, by the moment of the hit and its attacker. */
  add(number: DamageEffect, monster: Monster, time: number, attackerId: number): NumberPlace {
    const isSecond = !monster.isBoss && time === this.time && attackerId === this.attackerId
    this.time = time
    this.attackerId = attackerId
    if (!isSecond) this.turn = (this.turn + 1) % (monster.isBoss ? COLUMN.length : FAN.length * 2)
    const slot = this.turn * 2 + Number(isSecond)
    this.shown[slot]?.vanish()
    this.shown[slot] = number
    return monster.isBoss ? columnPlace(monster, this.turn) : fanPlace(monster, this.turn, isSecond)
  }

  remove(number: DamageEffect): void {
    const slot = this.shown.indexOf(number)
    if (slot >= 0) this.shown[slot] = undefined
  }
}

function fanPlace({ bodyWidth }: Monster, turn: number, isSecond: boolean): NumberPlace {
  const side = turn % 2 === 0 ? 1 : -1
  const [out, up] = FAN[turn >> 1]!
  const x = bodyWidth / 2 + out
  if (!isSecond) return { x: side * x, y: up, scale: 1, angle: side * -TILT }
  return { x: side * (x + SECOND.x), y: up + SECOND.y, scale: SECOND.scale, angle: side * -TILT }
}

function columnPlace({ bodyWidth, bodyHeight, rootNode }: Monster, turn: number): NumberPlace {
  const side = rootNode.x > BOARD_MIDDLE ? -1 : 1
  return { x: side * (bodyWidth / 2 + 26), y: bodyHeight * 0.4 - turn * COLUMN.gap, scale: 1, angle: 0 }
}
