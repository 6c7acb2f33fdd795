/*
 * Checks which props and skills a battle offers, and what they do once picked. A fixture sets up a
 * duel and hands out its global state, its prop controller and two helpers: one turns a config row
 * into a pick, the other gathers what turns up in many random offers. The tests feed picks to
 * onSelectPropItem and then draw again, or read the properties of hero, monsters and roles. Since
 * picks pile up in a battle, each case starts a fresh one and closes it.
 */
import { describe, expect, it } from 'vitest'
import { BattleProperties, QualityLevelEnum } from '../../common/battle/BattleConst'
import { AIObjectType, RoleProperties } from '../../common/battle/FighterConst'
import { CloneRolePositionType } from '../../common/battle/PassiveSkillConst'
import type { OfferItem, PropOffer } from '../../common/battle/picks/offers'
import { canLearn, heroSkillOffers, roleSkillOffers } from '../../common/battle/picks/SkillOfferRules'
import { activeSkills, replacingSkillId } from '../../common/cards/TempleRules'
import { DBData } from '../../common/DBData'
import { StageType } from '../../common/stages/StageConst'
import { CalculatUtils } from '../../src/battle/fighters/CalculatUtils'
import { PropController } from '../../src/battle/picks/PropController'
import { getRandomSelectionIndex } from '../../src/battle/picks/weightedPick'
import type { FightStartRecord } from '../../src/battle/records'
import { GameVars } from '../../src/framework/GameVars'
import { addMonster, duel } from '../support/battle/duel'
import { run } from '../support/battle/lab'
import { roleType } from '../support/battle/stages'
import type { Placed } from '../support/battle/TestBoard'

const firstRoles = [9, 11, 13, 16].map((group) => roleType(group))

const { attack, attack_speed, attack_speed_mul, exp, hp, move_speed } = RoleProperties

/** The picks of a battle that stands still. */
function picks(days = 1, roleTypeIdList = firstRoles, { roles = [], ...changes }: Partial<FightStartRecord> & { roles?: Placed[] } = {}) {
  const battle = duel(roles, { days, roleTypeIdList, ...changes })
  addMonster(battle, 35, 400)
  const global = battle.field.getBattleGlobal()
  const control = global.getPropController()
  // Copies the config row before adding the value, so that the shared config stays as it is.
  const prop = (id: number, propValue = 1): PropOffer => ({ ...DBData.getPropTypeConfig().get(id)!, propValue })
  /** All that comes in many offers. */
  const seen = (draw: () => OfferItem[]) => {
    // Offers are random. After 300 draws a type that can come has almost surely shown up, which is
    // what lets the tests read its absence as a rule.
    const offers = Array.from({ length: 300 }, draw)
    for (const offer of offers) expect(new Set(offer.map(({ typeId }) => typeId)).size).toBe(offer.length)
    // Keyed by type, so of several offers of one type the last one drawn is kept, with its
    // propValue.
    return new Map(offers.flat().map((item) => [item.typeId, item]))
  }
  return { battle, global, control, prop, seen }
}

it('a draw gives each its share and nothing to those without weight', () => {
  const items = [{ weight: 3 }, { weight: 0 }, { weight: 1 }]
  // The weights add up to 4. A random 0.5 lands at 2, inside the first 3; 0.75 lands right on 3,
  // where the first share ends, and must pass over the weightless item to index 2.
  expect([0, 0.25, 0.5, 0.75, 0.99].map((random) => getRandomSelectionIndex(items, () => random))).toEqual([0, 0, 0, 2, 2])
  expect(getRandomSelectionIndex([{ weight: 0 }])).toBe(-1)
  expect(getRandomSelectionIndex([])).toBe(-1)
})

it('the skills of a resumed battle stand in the order in which they were learned', () => {
  const { battle, control, global } = picks()
  const learn = (typeId: number) => control.onSelectPropItem({ typeId, isSkill: true, isHero: true, isBulletSkill: true } as OfferItem)
  for (const typeId of [53105002, 53105001]) learn(typeId)
  // Going through JSON matters here: an object lists keys that look like whole numbers in rising
  // order, whatever the order of insertion. The ids are learned with the higher one first, so a
  // save that relied on such keys alone would bring them back swapped.
  const save = JSON.parse(JSON.stringify(control.getLocalTempData()))
  const resumed = new PropController(global)
  resumed.resumeFromTempData(save)
  expect([...resumed.getHeroStudiedBulletSkill().keys()]).toEqual([53105002, 53105001])
  expect([...resumed.getStudyRecords().keys()]).toEqual([53105002, 53105001])
  battle.close()
})

describe('offers', () => {
  it('of a box begin with its quality and hold props alone', () => {
    const { battle, control } = picks()
    for (const level of [1, 2, 3]) {
      const offers = Array.from({ length: 100 }, () => control.getOpenBoxPropSelection(level))
      // Only the first item is bound to the level of the box; the others may differ in quality.
      expect(offers.every(([first]) => first!.quality === level)).toBe(true)
      expect(offers.flat().some(({ isSkill }) => isSkill)).toBe(false)
    }
    battle.close()
  })

  it('keep to the days, the number of times and the roles that are left', () => {
    const box = (changes: (fixture: ReturnType<typeof picks>) => void, day: number) => {
      const fixture = picks(day)
      changes(fixture)
      // Takes just the first item of each offer, whose quality is that of the box, so the result
      // holds props of quality 2 and 3.
      const types = fixture.seen(() => [2, 3].flatMap((level) => fixture.control.getOpenBoxPropSelection(level).slice(0, 1)))
      fixture.battle.close()
      return types
    }
    const nothing = () => {}
    expect([4, 7].map((day) => box(nothing, day).has(1029))).toEqual([true, false])
    // Two picks of 1011 use it up.
    expect(box(({ control, prop }) => [1, 2].forEach(() => control.onSelectPropItem(prop(1011))), 4).has(1011)).toBe(false)
    const roles = [9, 11, 13, 16].map((group) => roleType(group))
    // Three of the four roles have had their 1026, so an offer of it must name the one that is
    // left.
    expect(box(({ control, prop }) => roles.slice(1).forEach((role) => control.onSelectPropItem(prop(1026, role))), 4).get(1026))
      .toMatchObject({ propValue: roles[0] })
    // Pushing into the list that the getter returns is enough to mark the four roles as served;
    // 1026 then has nobody left to name.
    expect(box(({ global }) => global.getRoleLevelUpTypeIdList().push(...roles), 4).has(1026)).toBe(false)
  })

  it('of a new level mix props and skills; better skills come once and after what they build on', () => {
    const { battle, control, seen } = picks()
    const before = seen(() => control.getLevelUpSelection())
    const skills = [...before.values()].filter((item) => item.isSkill)
    const fireball = skills.find(({ typeId }) => typeId === 53105001)!
    expect(before.has(93106001)).toBe(false)
    control.onSelectPropItem(fireball)
    const green = skills.find(({ quality }) => quality === QualityLevelEnum.Green)!
    control.onSelectPropItem(green)
    const after = seen(() => control.getLevelUpSelection())
    // Fireball is gone because it comes once, 93106001 appears because fireball has been learned,
    // and the green skill may come again although it was picked.
    expect([53105001, 93106001, green.typeId].map((id) => after.has(id))).toEqual([false, true, true])
    battle.close()
  })

  it('leave out what only helps against monsters in a state that nobody causes', () => {
    const [ember, fire] = [91101003, 91101001]
    const isOffered = (groups: number[], learned: number[] = []) => {
      const { battle, control, seen } = picks(1, groups.map((group) => roleType(group, 40, 3)))
      for (const typeId of learned) control.onSelectPropItem({ typeId, isSkill: true } as OfferItem)
      const offers = seen(() => control.getLevelUpSelection())
      battle.close()
      return offers.has(ember)
    }
    // Ember stays away from the first formation until fire is learned. Putting group 20 in the
    // place of group 4 brings it without any lesson.
    expect([isOffered([1, 2, 3, 4]), isOffered([1, 2, 3, 4], [fire]), isOffered([1, 2, 3, 20])]).toEqual([false, true, true])
  })

  it('leave out what only waits for something that cannot come any more', () => {
    const [learn, weak, stout, first, early, carry, soup, strong] = [1004, 1018, 1019, 1020, 1022, 1023, 1027, 1028]
    const waiting = (stageType: StageType, stageId: number, days: number, hp = 0.6) => {
      const { battle, control, seen } = picks(days, firstRoles, { stageType, stageId })
      const hero = battle.field.getHero()!
      // The last argument of waiting is the share of hit points the hero has left, 0.6 unless a
      // case says otherwise.
      hero.setPropValue(RoleProperties.hp, hp * hero.getMaxHp())
      const offered = [1, 2, 3].flatMap((level) => [...seen(() => {
        const offer = control.getOpenBoxPropSelection(level)
        // However many props are ruled out, an offer must still be filled up to three.
        expect(offer).toHaveLength(3)
        return offer
      }).keys()])
      battle.close()
      return [learn, weak, stout, first, early, carry, soup, strong].filter((id) => offered.includes(id))
    }
    const { Main, Maze, Tower, WorldBoss } = StageType
    // Bosses come on the days 5 and 10; the board is laid anew after the first one.
    expect(waiting(Main, 3, 5)).toEqual([learn, weak, stout, first, early, carry, soup, strong])
    // A hero at full health has no use for soup, which is back on day 9 at 0.6. Carry stays out on
    // both days, since the board has already been laid anew, and by day 9 learn is gone as well.
    expect(waiting(Main, 3, 6, 1)).toEqual([learn, weak, stout, first, early, strong])
    expect(waiting(Main, 3, 9)).toEqual([weak, stout, first, early, soup, strong])
    // Its boss ends the battle at a touch; that of stage 14 calls others.
    expect(waiting(Main, 3, 10)).toEqual([])
    // Same day as above, but at 0.4 the hero is already in need, so weak helps at once and waits
    // for nothing.
    expect(waiting(Main, 3, 10, 0.4)).toEqual([weak])
    // With more monsters to come, props that pay during the fight are worth having again. Those
    // that need a further day, such as first and early, remain out.
    expect(waiting(Main, 14, 10)).toEqual([weak, stout, soup, strong])
    expect([waiting(Maze, 3, 5), waiting(Tower, 1, 1)]).toEqual([[weak, stout, soup, strong], [weak, stout, soup, strong]])
    expect([waiting(Tower, 5, 1), waiting(WorldBoss, 1, 1)]).toEqual([[], []])
  })

  it('teach no tricks that bosses laugh at when nobody else will come', () => {
    // The frog learns to freeze others, then to do so more often, or to splash those beside. The panda's bamboo learns to
    // go through one more, the caterpillar's bubbles to burst wider; the cat gets stronger.
    const skills = [91116003, 91116002, 91111004, 91114004, 91109001]
    const offered = (days: number) => {
      const { battle, control, seen } = picks(days, [roleType(9), ...[11, 14, 16].map((group) => roleType(group, 100, 7))], { stageType: StageType.Boss, stageId: 1 })
      // Better skills are offered only after what they build on, so the two base skills are
      // learned first. Otherwise their improvements would be absent on both days and the
      // comparison would show nothing.
      for (const typeId of [91116001, 91114001]) control.onSelectPropItem({ typeId, isSkill: true } as OfferItem)
      const offers = seen(() => control.getLevelUpSelection())
      battle.close()
      return skills.map((id) => offers.has(id))
    }
    // On day 5 the five skills can come; on day 6 just the cat's, which makes it stronger against
    // a boss too.
    expect([5, 6].map(offered)).toEqual([[true, true, true, true, true], [false, false, false, false, true]])
  })

  it('let small roles grow up only where some stand', () => {
    const [cat, panda] = firstRoles as [number, number]
    const { battle, control, seen } = picks(1, firstRoles, {
      roles: [{ row: 5, column: 0, typeId: cat, level: 1 }, { row: 5, column: 1, typeId: panda, level: 0 }],
    })
    const grown = seen(() => control.getOpenBoxPropSelection(1).filter(({ typeId }) => typeId === 1025))
    // The panda stands at level 0 and the cat at level 1, so the prop must name the panda.
    expect([...grown.values()]).toMatchObject([{ propValue: panda }])
    battle.close()
  })

  it('can hold every skill of every role and hero, one after another', () => {
    const roles = [...DBData.getRoleTypeConfig().values()].map(({ group_id, max_quality }) => roleType(group_id, 110, max_quality))
    const temple = activeSkills(DBData.GetHeroGrowConfig().at(-1)!.player_level)
    const heroes = DBData.getHeroTypeConfigList().map(({ group_id }) => heroSkillOffers(temple, (baseId) => replacingSkillId(baseId, group_id)))
    for (const skills of [roleSkillOffers(roles), ...heroes]) {
      let left = skills
      // Learns in rounds: each takes the skills whose conditions are met by those learned in
      // earlier rounds. It stops when a round adds nothing, and Infinity lets the first one start.
      // Whatever is left then could never be learned, and its name shows up in the failure.
      for (let count = Infinity; left.length < count;) {
        count = left.length
        const learned = skills.filter((skill) => !left.includes(skill)).map(({ typeId }) => typeId)
        left = left.filter((skill) => !canLearn(skill, roles, learned))
      }
      expect(left.map(({ name }) => name)).toEqual([])
    }
  })

  it('of the tutorial are always the same three', () => {
    const { battle, control } = picks()
    GameVars.guideMgr.checkShowGuide = () => true
    // The fixed three include the skill 91111006, although offers of a box otherwise hold props
    // alone.
    expect(control.getOpenBoxPropSelection(3).map(({ typeId }) => typeId)).toEqual([1001, 91111006, 1002])
    battle.close()
  })
})

describe('picks', () => {
  type World = ReturnType<typeof picks>

  const damageOfHero = ({ battle }: World) => {
    // Gives the damage in percent of the hero's attack, so a bonus of 10 percent reads as 10 more.
    // The monster is a new one each time, so nothing done to an earlier one counts.
    const hero = battle.field.getHero()!
    return (100 * CalculatUtils.calcDamage(hero, addMonster(battle, 35, 400))) / hero.getPropValue(attack)
  }

  const expOfKill = ({ battle, global }: World) => {
    const before = global.getCurLevelExp()
    const monster = addMonster(battle, 35, 400)
    monster.setPropValue(exp, 100)
    // Hit points alone don't settle the death: the blow that follows does, and the short run
    // leaves time for the experience to arrive. With 100 for the kill, a bonus of 10 percent is
    // worth 10.
    monster.setPropValue(hp, 0)
    monster.onHurt({ attacker: battle.field.getHero()!, damage: 1 })
    run(battle, 0.1)
    return global.getCurLevelExp() - before
  }

  const walkOfMonster = ({ battle }: World) => {
    const monster = addMonster(battle, 35, 400)
    monster.setPropValue(move_speed, 100)
    // Lets the monster get going before the measuring starts. It walks towards smaller y, so start
    // minus end is positive: about 100 in a second at speed 100, and 90 once it is slowed by 10
    // percent.
    run(battle, 0.1)
    const { y } = monster.rootNode
    run(battle, 1)
    return y - monster.rootNode.y
  }

  // Each case measures once before the picks and once after them, and gain is the difference. What
  // a measure itself changes, such as starting a day, therefore happens both times. In the third
  // case 1028 must come first, because 1019 pays by the hit points gained: 200 of them at a value
  // of 10 make 20.
  it.each<[what: string, chosen: [id: number, value: number][], seen: (world: World) => number, gain: number]>([
    ['attack', [[1001, 10]], damageOfHero, 10],
    ['attack while the hero is in need', [[1018, 10]], damageOfHero, 10],
    ['attack for a hero with more hit points', [[1028, 200], [1019, 10]], damageOfHero, 20],
    ['faster attacks', [[1002, 25]], ({ battle }) => 1 / CalculatUtils.calcCd(battle.field.getHero()!, 1, 0), 0.25],
    ['slower monsters', [[1003, -10]], walkOfMonster, -10],
    ['more experience', [[1004, 10]], expOfKill, 10],
    ['more steps a day', [[1022, 1]], ({ global }) => {
      // The number of steps is taken over when a day begins, so a pick shows only after the next
      // start.
      global.startNextDay()
      return global.getPropValue(BattleProperties.Step)
    }, 1],
    ['a better first match a day', [[1020, 1]], ({ global }) => {
      global.startNextDay()
      return Number(global.checkFirstMatchAdd())
    }, 1],
    ['one more row', [[1029, 1]], ({ global }) => {
      global.setCurStageId(1)
      return global.getCurRowNumber()
    }, 1],
    ['roles that come ready to fight', [[1026, roleType(11)]], ({ global }) => global.getRoleEnterFightLevel(roleType(11)), 1],
    ['life to the hero', [[1027, 200]], ({ battle }) => battle.field.getHero()!.getPropValue(hp), 200],
  ])('give %s', (_what, chosen, seen, gain) => {
    const world = picks()
    const hero = world.battle.field.getHero()!
    // So few hit points put the hero in need, which 1018 asks for, and leave room for the 200 that
    // 1027 gives; near the maximum part of them could be lost.
    hero.setPropValue(hp, 10)
    // Makes the attack rate a round number, so that 25 percent more reads as 0.25.
    hero.setPropValue(attack_speed, 100)
    const before = seen(world)
    for (const [id, value] of chosen) world.control.onSelectPropItem(world.prop(id, value))
    // Damage, distance and rates are fractions, so an exact comparison could fail on rounding.
    expect(seen(world) - before).toBeCloseTo(gain)
    world.battle.close()
  })

  it('with which a battle begins count for its first day', () => {
    const { battle, global, control, prop } = picks()
    const steps = global.getPropValue(BattleProperties.Step)
    control.onSelectPropItem(prop(1022))
    // A pick during the day leaves the steps of that day alone. With true as the second argument
    // it counts at once, as for picks brought along at the start.
    expect(global.getPropValue(BattleProperties.Step)).toBe(steps)
    control.onSelectPropItem(prop(1022), true)
    expect(global.getPropValue(BattleProperties.Step)).toBe(steps + 1)
    battle.close()
  })

  it('kept from another formation mean a role of this one', () => {
    const { battle, global, control, prop } = picks()
    control.onSelectPropItem(prop(1026, roleType(11, 30, 4)), true)
    control.onSelectPropItem(prop(1026, roleType(11)), true)
    // The first pick names a role type that is not in this formation, yet it has to end up as the
    // formation's own type of group 11.
    expect(global.getRoleLevelUpTypeIdList()).toEqual([roleType(11), roleType(11)])
    // More strangers than there are roles left.
    for (const group of [1, 2, 3, 4, 5]) control.onSelectPropItem(prop(1026, roleType(group)), true)
    // None of the five groups is in the formation. Comparing sets allows repeats, but demands that
    // each of the four roles is covered and that no foreign type gets into the list.
    expect(new Set(global.getRoleLevelUpTypeIdList())).toEqual(new Set(global.getRoleTypeIdList()))
    battle.close()
  })

  it('raise the hero and teach it', () => {
    const { battle, control, prop } = picks()
    const hero = battle.field.getHero()!
    const before = hero.getMaxHp()
    control.onSelectPropItem(prop(1028, 200))
    expect([hero.getMaxHp(), hero.getPropValue(1000)]).toEqual([before + 200, before + 200])
    // A real offer supplies the remaining fields; only the id and the flags that mark a bullet
    // skill of the hero are replaced.
    control.onSelectPropItem({ ...control.getLevelUpSelection()[0], isSkill: true, isHero: true, isBulletSkill: true, typeId: 53105001 } as OfferItem)
    expect(hero.getSkillController().getSkillTypeIdList()).toContain(53105001)
    // As for a battle that is taken up again.
    hero.initSkill()
    expect(hero.getSkillController().getSkillTypeIdList()).toContain(53105001)
    battle.close()
  })

  it('teach the roles of the board for good: also those that rise or come later, but no clones', () => {
    const battle = duel([{ row: 5, column: 2, typeId: roleType(11), level: 1 }])
    const { field } = battle
    const role = battle.board.roles[0]
    const quickShots = { typeId: 91111001, isSkill: true } as OfferItem
    // Both picks come before the second role exists, so that one has to catch up on them when it
    // is created, while the first is taught on the spot.
    for (let time = 0; time < 2; time++) field.getBattleGlobal().getPropController().onSelectPropItem(quickShots)
    const late = field.getAIManager().createAIObject(AIObjectType.Role, roleType(11))!
    for (const each of [role, late]) {
      each.setFightLevel(2)
      // Setting up the skills again must apply the lessons once more, neither dropping them nor
      // adding them twice: both roles have to end at 10.
      each.initSkill()
    }
    field.createCloneRole(role, 50, { positionType: CloneRolePositionType.Both_Sides })
    const [clone] = field.getAIManager().getObjectList(AIObjectType.CloneRole)
    expect([role, late, clone!].map((fighter) => fighter.getPropValue(attack_speed_mul))).toEqual([10, 10, 0])
    battle.close()
  })

  it('are listed for the pause, the best first, and for keeping, three of each', () => {
    const { battle, control, prop } = picks()
    const skill = { typeId: 91111006, isSkill: true, skillBaseId: 1000001102, icon: '', name: '', quality: 1, weight: 1, is_keep: 1 } as const
    for (let time = 0; time < 5; time++) control.onSelectPropItem(skill)
    for (const role of [9, 11, 13, 16]) control.onSelectPropItem(prop(1026, roleType(role)))
    control.onSelectPropItem(prop(1001, 3))
    control.onSelectPropItem(prop(1001, 4))
    control.onSelectPropItem(prop(1014))
    // Picks of 1026 stay apart because each names another role, while 1001 with the values 3 and 4
    // becomes one entry studied twice. Prop 1014 shows up in neither list.
    expect(control.getStudiedProp().map(({ typeId, studyTimes }) => [typeId, studyTimes]))
      .toEqual([[1026, 1], [1026, 1], [1026, 1], [1026, 1], [91111006, 5], [1001, 2]])
    // Repeats are written out singly here and cut at three per pick, so the five lessons of the
    // skill leave three entries.
    expect(control.getKeepSkillList().map(({ typeId }) => typeId))
      .toEqual([91111006, 91111006, 91111006, 1026, 1026, 1026, 1026, 1001, 1001])
    // What does nothing without another pick can't be kept: ice bubbles can, but not that they come more often.
    for (const typeId of [91116001, 91116003]) control.onSelectPropItem({ ...skill, typeId })
    control.onSelectPropItem(prop(1019, 10))
    expect([91116001, 91116003, 1019].map((id) => control.getKeepSkillList().some(({ typeId }) => typeId === id))).toEqual([true, false, false])
    battle.close()
  })
})
