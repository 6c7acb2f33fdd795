import type { OfferItem } from '../../../common/battle/picks/offers'
import { BattleNotification } from '../../../src/battle/BattleNotification'
import type { BattleField } from '../../../src/battle/field/BattleField'
import { BattleFieldManager } from '../../../src/battle/field/BattleFieldManager'
import type { FightResultRecord, FightStartRecord } from '../../../src/battle/records'
import { type BattleServices, battleServices } from '../../../src/battle/services'
import { AppFacade } from '../../../src/framework/AppFacade'
import type { AudioManager } from '../../../src/framework/AudioManager'
import { GameVars } from '../../../src/framework/GameVars'
import { GuideManager } from '../../../src/framework/GuideManager'
import { ModuleDefine, type ScreenEntry } from '../../../src/framework/ModuleDefine'
import { Timer } from '../../../src/framework/Timer'
import { StageData } from '../../../src/stages/StageData'
import { type Placed, TestBoard } from './TestBoard'

const FRAME = 1 / 60

/** A temple in which the hero can learn to throw fireballs, and to throw better ones. */
const fireball = 53105001
const fireballSkills = [3093106001, 3093106010]
const temple: BattleServices['temple'] = {
  getActivePropAddList: () => [],
  getActivePassiveSkillMap: () => {
    return new Map([fireball, ...fireballSkills].map((id) => [id, { is_bullet_skill: id === fireball ? 1 : 0, skill_level: 1 }]))
  },
  getActivePassiveSkillIdList: () => fireballSkills.map((id) => id - 3_000_000_000),
  getReplaceSkillId: () => 0,
}

/** A player's action at a frame. */
export type Input = readonly [frame: number, call: 'pick' | 'revive' | 'pause' | 'resume', ...args: number[]]

/** A battle that can be fought again. */
export interface Replay {
  readonly seed: number
  readonly record: FightStartRecord
  readonly roles: readonly Placed[]
  readonly speed: number
  readonly inputs: readonly Input[]
}

/** Fights a battle without a picture, in frames of exactly a sixtieth. */
export class HeadlessBattle {
  readonly field: BattleField
  readonly board: TestBoard
  readonly log: string[] = []
  readonly inputs: Input[] = []
  frame = 0
  result: FightResultRecord | null = null
  /** What the open pick screen offers. */
  offer: readonly OfferItem[] | null = null
  isReviveOpen = false
  /** Names of all screens that were opened. */
  readonly screens: string[] = []
  /** Days of which the server was told. */
  readonly wonDays: number[] = []

  constructor({ seed, record, roles, speed }: Omit<Replay, 'inputs'>) {
    GameVars.timer = new Timer()
    GameVars.guideMgr = new GuideManager()
    GameVars.audio = { playEffect() {} } as Partial<AudioManager> as AudioManager
    battleServices.progress = Object.assign(StageData.GetInstance(), { fightSpeed: speed })
    battleServices.screens = { open: (entry, _layer, data) => this.onOpen(entry, data), close() {} }
    battleServices.stages = {
      endFight: (result) => { this.result = result },
      keepEnd() {},
      sendOneWaveEnd: (_type, _id, day) => void this.wonDays.push(day),
    }
    battleServices.temple = temple
    this.field = BattleFieldManager.GetInstance().showBattleField(record, seed)
    this.field.listener = (...event) => void this.log.push(event.join(' '))
    this.board = new TestBoard(this.field, roles, record)
    this.field.onBattleUIShow(record)
    this.field.startFight()
  }

  private onOpen(entry: ScreenEntry, data: unknown): void {
    this.screens.push(entry.prefabName)
    if (entry === ModuleDefine.PropSelectUI) this.offer = (data as { propList: OfferItem[] }).propList
    if (entry === ModuleDefine.BattleReviveUI) this.isReviveOpen = true
  }

  /** Does something now, and remembers it for a replay. */
  act(call: Input[1], ...args: number[]): void {
    this.inputs.push([this.frame, call, ...args])
    this.actions[call](...args)
  }

  private readonly actions: Record<Input[1], (...args: number[]) => void> = {
    pick: (index = 0) => {
      const propItem = this.offer?.[index]
      // The battle went another way than the one that is replayed.
      if (!propItem) return
      this.offer = null
      AppFacade.ins.sendNotification(BattleNotification.ON_SELECT_PROP_ITEM, { propItem })
      this.field.resumeFight()
      this.field.onPropSelectUIClose()
    },
    revive: (isRevive = 1) => {
      this.isReviveOpen = false
      this.field.onHeroReviveResult({ isRevive: isRevive === 1, isAD: false })
    },
    pause: () => AppFacade.ins.sendNotification(BattleNotification.PAUSE_FIGHT),
    resume: () => AppFacade.ins.sendNotification(BattleNotification.RESUME_FIGHT),
  }

  step(): void {
    this.frame += 1
    for (const act of this.board.later.splice(0)) act()
    GameVars.timer.update(FRAME)
  }

  /** Plays to the end, or until something is so. Picks the first of every offer and gives up when the hero dies. */
  play(isSo: (battle: this) => boolean = () => false): this {
    while (!this.result && !isSo(this)) {
      if (this.offer) this.act('pick', 0)
      if (this.isReviveOpen) this.act('revive', 0)
      this.step()
    }
    return this
  }

  close(): void {
    BattleFieldManager.GetInstance().closeBattleField(this.result?.result === 1)
  }

  /** The log of a battle fought again. */
  static replay({ inputs, ...start }: Replay, frames: number): string[] {
    const battle = new HeadlessBattle(start)
    const left = [...inputs]
    while (battle.frame < frames) {
      while (left[0]?.[0] === battle.frame) {
        const [, call, ...args] = left.shift()!
        battle.act(call, ...args)
      }
      battle.step()
    }
    battle.close()
    return battle.log
  }
}
