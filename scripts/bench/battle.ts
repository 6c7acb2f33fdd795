/*
 * Measures the battle without a screen: the time of ten whole days, the growth of the heap over
 * many battles, and single steps under a fixed load. For the steps, FullField tops up monsters,
 * bullets and buffs before each one and times only the update itself. Battles share the one
 * BattleFieldManager, so each measurement leaves its field before the next begins.
 */
import { setFlagsFromString } from 'node:v8'
import { runInNewContext } from 'node:vm'
import { AIObjectType, RoleProperties } from '../../common/battle/FighterConst'
import { randomElement, randomIndex } from '../../common/battle/random'
import { getMovePath } from '../../common/battle/spawn/monsterPath'
import { DBData } from '../../common/DBData'
import { MonsterMovePathType } from '../../common/stages/MonsterConfig'
import { BattleFieldManager } from '../../src/battle/field/BattleFieldManager'
import { GameVars } from '../../src/framework/GameVars'
import { HeadlessBattle } from '../../tests/support/battle/HeadlessBattle'
import { placeRoles, startRecord } from '../../tests/support/battle/stages'
import { type Measurement, median } from './measurement'

const { Monster, Bullet, Buff, Role } = AIObjectType
/**
 * Hit points for the hero and the monsters, far beyond the damage of a measurement, so that deaths
 * neither end the battle nor thin out the load.
 */
const ENDLESS = 1e15
const STEPS = 600

/** Its bullets pile up in long fights. */
const STAYING_SKILL = 51029001

interface Load {
  monsters: number
  bullets: number
  buffs: number
}

/** A field with 48 roles on which nobody dies, kept as full as the load says. */
class FullField {
  /**
   * The order of these fields matters: the battle takes its roles from the record, the field comes
   * from the battle, and the object lists come from the field.
   */
  private readonly record = startRecord()
  private readonly battle = new HeadlessBattle({ seed: 1, record: this.record, roles: placeRoles(48, 3, this.record.roleTypeIdList), speed: 1 })
  private readonly field = this.battle.field
  private readonly objects = this.field.getAIManager()
  private readonly buffTypes = [...DBData.getBuffTypeConfig().values()].filter((buff) => buff.is_add_layer === 1)

  constructor(private readonly load: Load) {
    this.field.getHero()!.setPropValue(RoleProperties.hp, ENDLESS)
  }

  /** Milliseconds of one step. */
  step(): number {
    // An open offer is answered before the clock starts, and so is the refilling, so that neither
    // counts as part of the step.
    if (this.battle.offer) this.battle.act('pick')
    this.fill()
    const start = performance.now()
    GameVars.timer.update(1 / 60)
    return performance.now() - start
  }

  /**
   * Monsters come first, because a new buff picks its target among those on the field. Likewise
   * bullets and buffs take their attacker from the roles that were placed at the start.
   */
  private fill(): void {
    // Gives one entry for each object that is lacking: 97 monsters of 100 give three. A surplus
    // gives none and is left alone. The entries are undefined but present, so forEach visits them.
    const missing = (kind: typeof Monster | typeof Bullet | typeof Buff, count: number) => {
      return Array.from({ length: Math.max(0, count - this.objects.getObjectList(kind).length) })
    }
    missing(Monster, this.load.monsters).forEach(() => this.addMonster())
    missing(Bullet, this.load.bullets).forEach(() => this.addBullet())
    missing(Buff, this.load.buffs).forEach(() => this.addBuff())
  }

  private addMonster(): void {
    const start = { x: randomIndex(this.field.random, 420), y: 300 - randomIndex(this.field.random, 800) }
    const monster = this.field.refreshMonster(DBData.getMonsterFightTypeId(1, 1), start)!
    monster.setPropValue(RoleProperties.hp, ENDLESS)
    // The path begins at the very point where the monster was put, so both use the same start.
    monster.getMoveController().setPath(getMovePath(MonsterMovePathType.StraightLine, start, this.field.random))
  }

  /** One of those that stay until the day's end and hit whoever comes. */
  private addBullet(): void {
    const role = randomElement(this.field.random, this.objects.getObjectList(Role))!
    // The skill names the bullet type, and the second of its upgrade parameters leads to the entry
    // that describes the shot. That entry serves both as the bullet's parameters and as those of
    // its attack box.
    const skill = DBData.getBulletSkillTypeConfig().get(STAYING_SKILL)!
    const shape = DBData.getBulletSkillUpgradeConfig().get(skill.upgrade_params[1])!
    const bullet = this.objects.createAIObject(Bullet, skill.bullet_type_id, { attackerId: role.id })!
    const { x, y } = role.rootNode
    bullet.setData({
      position: { x, y },
      direction: shape.direction[0] ?? { x: 0, y: 1 },
      targetId: -1,
      skillTypeId: skill.type_id,
      bulletParams: shape,
      bulletAttackBoxParams: shape,
      params: {},
    })
    this.field.getBattleUI().addBuletNode(bullet.rootNode)
  }

  private addBuff(): void {
    const { random } = this.field
    const attacker = randomElement(random, this.objects.getObjectList(Role))!
    const target = randomElement(random, this.objects.getObjectList(Monster))!
    this.field.addBuff(randomElement(random, this.buffTypes)!.type_id, attacker.id, target.id)
  }

  /** What is really there. */
  describe(): string {
    const count = (kind: typeof Monster | typeof Bullet | typeof Buff | typeof Role) => this.objects.getObjectList(kind).length
    return `${count(Monster)} monsters, ${count(Bullet)} bullets, ${count(Role)} roles and ${count(Buff)} buffs`
  }

  close(): void {
    BattleFieldManager.GetInstance().leaveBattleField()
  }
}

/**
 * The first step fills the empty field before its clock starts, so all 600 values are taken under
 * load. The median keeps single slow steps, such as those with a garbage collection, from deciding
 * the result. The description must be read before the field is closed.
 */
function measureStep(load: Load, target: number): Measurement {
  const field = new FullField(load)
  const value = median(Array.from({ length: STEPS }, () => field.step()))
  const name = `a step with ${field.describe()}`
  field.close()
  return { name, value, unit: 'ms', target }
}

/** Ten days with twenty fighting roles. */
function fightTenDays(): void {
  const record = startRecord()
  new HeadlessBattle({ seed: 1, record, roles: placeRoles(20, 3, record.roleTypeIdList), speed: 1 }).play()
  BattleFieldManager.GetInstance().leaveBattleField()
}

function measureTenDays(): number {
  const start = performance.now()
  fightTenDays()
  return (performance.now() - start) / 1000
}

/** How much more memory is in use after twenty battles than after five, in percent. */
function measureGrowth(): number {
  // The flag has to be set before the new context is made, since only a context created afterwards
  // has gc as a global. This way the process need not be started with the flag.
  setFlagsFromString('--expose-gc')
  const collect = runInNewContext('gc') as () => void
  const heapAfter = (battles: number) => {
    for (let battle = 0; battle < battles; battle++) fightTenDays()
    // Without a forced collection, garbage that happens to be waiting would count as growth.
    collect()
    return process.memoryUsage().heapUsed
  }
  // The first battles fill caches and load what is needed once, so they set the base. The fifteen
  // that follow come on top of them: 100 MB early and 104 MB later give 4 percent.
  const early = heapAfter(5)
  return 100 * (heapAfter(15) / early - 1)
}

export async function benchBattle(): Promise<Measurement[]> {
  // The entries are worked out from the top down, one after the other, so no two measurements
  // overlap.
  return [
    { name: 'ten days of a battle', value: measureTenDays(), unit: 's', target: 2 },
    { name: 'more memory after twenty battles than after five', value: measureGrowth(), unit: '%', target: 5 },
    measureStep({ monsters: 100, bullets: 200, buffs: 300 }, 0.3),
    measureStep({ monsters: 300, bullets: 600, buffs: 1000 }, 3),
  ]
}
