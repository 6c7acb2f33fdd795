import { UserPropIds } from '../../common/account/UserConst'
import { StageType } from '../../common/stages/StageConst'
import { WorldBossConfig } from '../../common/stages/WorldBossConfig'
import { MsgDef } from '../../protocol/messages'
import type { Feature } from '../Feature'
import { definePart } from '../Part'
import { DAY, type Player } from '../Player'
import { believedKills } from './fightLimits'
import { answerEnd, answerStart, believedDamage, canPlay, closeFight, isPlausible, payAward, tellEnd } from './fights'
import { getValue, setValues } from './playerValues'
import { sendStages } from './stageProgress'

const { cl2gs } = MsgDef
const { WorldBoss } = StageType

const LAST_BOSS = WorldBossConfig.config.length
/** Hit points of the first boss, and how many times more each next one has: a strong player alone never gets to the last one. */
const FIRST_HP = 500_000
const GROWTH = 4

/** The one boss of all players of a game server. Above the last boss's id there is none until the next day of the server's clock. */
interface Boss {
  readonly id: number
  readonly damage: number
  /** The day of the last blow. */
  readonly day: number
}

const damagePart = definePart('worldBoss', () => ({ lastDamageTime: 0 }))

/** Who has done as much damage as another one, but earlier, stands before him. */
export function lastDamageTime(player: Player): number {
  return player.read(damagePart).lastDamageTime
}

function today(player: Player): number {
  return Math.floor(player.now / DAY)
}

function hpOf({ settings }: Player, id: number): number {
  return FIRST_HP * GROWTH ** (id - 1) * settings.worldBossHp
}

function currentBoss(player: Player): Boss {
  const row = player.store.sql('SELECT id, damage, day FROM world_bosses WHERE server = ?').get(player.row.server) as Boss | undefined
  const hasRested = row !== undefined && row.id > LAST_BOSS && row.day !== today(player)
  return !row || hasRested ? { id: 1, damage: 0, day: today(player) } : row
}

/** A boss who is beaten already feels nothing. */
function hurtBoss(player: Player, id: number, damage: number): void {
  const boss = currentBoss(player)
  if (boss.id !== id) return
  const total = boss.damage + damage
  const next = total < hpOf(player, id) ? [id, total] : [id + 1, 0]
  player.store.sql('INSERT OR REPLACE INTO world_bosses (server, id, damage, day) VALUES (?, ?, ?, ?)').run(player.row.server, ...next, today(player))
}

function sendBoss(player: Player): void {
  const { id, damage } = currentBoss(player)
  const hp = id > LAST_BOSS ? 0 : Math.max(0, 1 - damage / hpOf(player, id))
  player.send(cl2gs.sc_require_world_boss_data_ret, { id, hp })
}

/** All players wear down the same boss. */
export const worldBoss: Feature = {
  name: 'worldBoss',
  tables: 'CREATE TABLE IF NOT EXISTS world_bosses (server INTEGER PRIMARY KEY, id INTEGER NOT NULL, damage REAL NOT NULL, day INTEGER NOT NULL)',
  requests: {
    [cl2gs.cs_require_world_boss_data]: sendBoss,

    [cl2gs.cs_require_world_boss_start_fight](player, { stageType, stageID }) {
      const isThere = stageType === WorldBoss && stageID === currentBoss(player).id && stageID <= LAST_BOSS
      const isAllowed = isThere && canPlay(player, WorldBoss)
      answerStart(player, stageType, stageID, isAllowed)
      // He may have seen a boss who is gone.
      if (!isAllowed) sendBoss(player)
    },

    [cl2gs.cs_require_world_boss_end_fight](player, message) {
      const { stageType, stageID, stageDay, killCount, roleDamage } = message
      if (stageType === WorldBoss && isPlausible(player, message)) {
        const total = believedDamage(player, roleDamage.reduce((sum, { damage }) => sum + damage, 0))
        hurtBoss(player, stageID, total)
        if (total > 0) player.change(damagePart).lastDamageTime = player.now
        setValues(player, { [UserPropIds.world_boss_total_damage]: getValue(player, UserPropIds.world_boss_total_damage) + total })
        closeFight(player)
        sendStages(player, WorldBoss)
        payAward(player, WorldBoss, stageID, false)
        tellEnd(player, { stageType, stageID, isWin: false, kills: believedKills(WorldBoss, stageID, Math.max(1, stageDay), killCount) }, roleDamage)
      }
      answerEnd(player, stageType, stageID)
    },
  },
}
