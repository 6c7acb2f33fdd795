/*
 * Plays battles on the board through touches and checks rows, steps, states and the picture that
 * result. One client and one BoardPlayer serve for the whole run, so the tests after the first
 * call player.start for a fresh battle, and what they change outside of it has to be put back.
 * player.until() without a condition lets the board come to rest, with one it stops at a chosen
 * moment. A row is a string with two characters for each place, kind and level, and places are
 * counted row by row, six to a row.
 */
import { beforeAll, describe, expect, test, vi } from 'vitest'
import { BattleGridType, BattleProperties, BlockerSpriteConfig } from '../../common/battle/BattleConst'
import { RoleProperties } from '../../common/battle/FighterConst'
import { randomFrom } from '../../common/battle/random'
import type { BattleUI } from '../../src/board/grid/BattleUI'
import { HandleState } from '../../src/board/grid/BoardFlow'
import { roleType, startRecord } from '../support/battle/stages'
import { BoardPlayer } from '../support/board/battle'
import { quiet, types } from '../support/board/boards'
import { prop } from '../support/board/offers'
import { type Client, createClient } from '../support/client'

let player: BoardPlayer<Client>
beforeAll(async () => {
  player = await BoardPlayer.create(await createClient())
})

/** The pick that gives the board one more row. */
const MORE_ROOM = 1029

test('the land is there with the first picture of a battle', async () => {
  const { BattleFieldManager } = await import('../../src/battle/field/BattleFieldManager')
  const { client } = player
  BattleFieldManager.GetInstance().showBattleField(startRecord())
  // The loop ends in the very frame in which the screen first exists, and the picture is checked
  // without a further frame. A map that came one frame later would be noticed.
  while (!client.screen('BattleUI')) client.frame()
  expect(client.screen<BattleUI>('BattleUI')!.gridCtrl.mapSprite.frame).not.toBe('')
})

describe('moves', () => {
  // The columns are the way of the finger, the change in steps, and the place with which place 0
  // is swapped. There, 0 means that nothing happens and null that the role leaves the board.
  test.each([
    ['a tap', 0, 0, 0, 0],
    ['a short drag', 30, 30, 0, 0],
    ['a drag to a diagonal neighbour', 60, -60, 0, 0],
    ['a swap in the arc that a thumb draws', 120, -75, -1, 1],
    ['a swap, however far the finger goes', 200, 0, -1, 1],
    ['a drag off the board', -60, 0, -1, null],
  ])('%s', (_name, dx, dy, cost, swappedWith) => {
    player.start({ rows: quiet })
    player.until()
    const before = player.rows
    const steps = player.steps
    player.drag(0, dx, dy)
    player.until()
    expect(player.steps - steps).toBe(cost)
    const row = before[0]
    // A swap exchanges the first two pairs of characters. When the role is dragged away, its
    // column moves up by one, so the first five rows must show in that column what rows two to six
    // had before; the newcomer at the bottom is not compared.
    if (cost === 0) expect(player.rows).toEqual(before)
    else if (swappedWith) expect(player.rows[0]).toBe(row.slice(2, 4) + row.slice(0, 2) + row.slice(4))
    else expect(player.rows.slice(0, 5).map((text) => text.slice(0, 2))).toEqual(before.slice(1).map((text) => text.slice(0, 2)))
  })

  test('a merge shakes the board and its neighbours, but all stand still when the next touch counts', () => {
    player.start({ rows: quiet })
    player.until()
    const { shakeNode, cells, talkRootNode } = player.ui
    // Counts the nodes that are out of their rest position, the board itself and the inner node of
    // each role. More than five during the match means that neighbours shake too.
    const moved = () => [shakeNode, ...[...cells.all()].map(([, view]) => view.levelRootNode)].filter(({ x, y }) => x !== 0 || y !== 0).length
    player.swap(7, 13)
    player.client.run(0.5)
    expect(moved()).toBeGreaterThan(5)
    player.until()
    // A shift left over here would put roles beside the places at which the next touch looks for
    // them.
    expect(moved()).toBe(0)
    // Who still speaks makes way for the finger.
    expect(talkRootNode.children).toHaveLength(1)
    player.hold(0)
    player.client.run(0.1)
    player.release()
    expect(talkRootNode.children).toHaveLength(0)
  })

  test('the row that a run of fights has won can be moved in its next fight too', () => {
    // Six rows fill the places 0 to 35, so the additional seventh begins at 36. The swap of 36 and
    // 37 turns its b0c0 into c0b0.
    player.start({ rows: [...quiet, 'b0c0d0b0c0d0'], studyPropList: [prop(MORE_ROOM, 1)] })
    player.until()
    player.swap(36, 37)
    player.until()
    expect(player.rows[6]).toBe('c0b0d0b0c0d0')
  })

  test('the picture changes in the frame after the release', () => {
    player.start({ rows: quiet })
    player.until()
    player.hold(7, 0, -60)
    // Only a single frame passes before and after the release. A longer wait would also accept a
    // picture that lags behind the finger.
    player.client.frame()
    const { node } = player.ui.cells.at(7)!
    const { y } = node
    player.release()
    player.client.frame()
    expect(node.y).not.toBe(y)
  })

  test('under a wandering finger makes way who is swapped on its release', async () => {
    const { touchMove } = await import('../../src/engine/touch')
    // The stone lies at place 1, directly above place 7, so that the finger can also be led to a
    // neighbour that must not give way.
    player.start({ rows: ['b0##d0b0c0d0', ...quiet.slice(1)] })
    player.until()
    const { cells, model, gridRootNode } = player.ui
    const { posX, posY } = cells.infoOf(7)
    // The finger is measured from the rest position of place 7, and all offsets below are added to
    // that point, not to where the finger was last.
    const { x, y } = gridRootNode.toWorld(posX, posY)
    const isAway = (place: number) => cells.at(place)!.node.x !== cells.infoOf(place).posX || cells.at(place)!.node.y !== cells.infoOf(place).posY
    const seen: Record<string, number[]> = {}
    player.hold(7, 36)
    // The order matters for the last two. At 36 the right neighbour makes way, and going back to
    // 34 must not call it back, so that a trembling finger does not make it jump to and fro. The
    // release at 34 then still swaps.
    for (const [way, dx, dy] of [['right', 80, 0], ['between', 60, -60], ['down', 50, -80], ['to a stone', 0, 80], ['just right', 36, 0], ['trembling', 34, 0]] as const) {
      touchMove(x + dx, y + dy)
      player.client.run(0.2)
      seen[way] = model.occupiedPlaces().filter((place) => place !== 7 && isAway(place))
    }
    expect(seen).toEqual({ right: [8], between: [], down: [13], 'to a stone': [], 'just right': [8], trembling: [8] })
    player.release()
    player.until()
    expect(player.rows[1]).toBe('c0b0a0c0d0b0')
  })

  test('blockers refuse roles, and a pick allows diagonal swaps', () => {
    player.start({ rows: ['b0##d0b0c0d0', ...quiet.slice(1)] })
    player.until()
    const steps = player.steps
    player.swap(0, 1)
    player.until()
    expect(player.steps).toBe(steps)
    player.field.getBattleGlobal().setPropValue(BattleProperties.Slash_Exchange, 1)
    // Place 7 is the diagonal neighbour of place 0. The swap brings its a0 to the corner and costs
    // one step, whereas the attempt on the stone has cost none.
    player.swap(0, 7)
    player.until()
    expect(player.steps).toBe(steps - 1)
    expect(player.rows[0].slice(0, 2)).toBe('a0')
  })

  test('a match leaves snow of the ice beside it and room for a role of the snow, and so it is seen', async () => {
    const { Sprite } = await import('../../src/engine/visuals')
    // Row 3 begins with ice and snow. The match beside them turns the ice at x = 35 into snow, and
    // the snow at x = 105 gives its place to a role.
    const [snow, ice] = [BattleGridType.SNOW_BALL, BattleGridType.ICE_CAKE].map((type) => BlockerSpriteConfig[type])
    player.start({ rows: [...quiet.slice(0, 3), '%%**d0b0c0d0', ...quiet.slice(4)] })
    player.until()
    const seen = () => player.ui.specialGridViewCtrl.underGridRootNode.children.filter(({ live }) => live).map((view) => [view.x, view.getBelow(Sprite)?.frame])
    expect(seen()).toEqual([[35, ice], [105, snow]])
    player.swap(7, 13)
    player.client.run(1)
    // Which role comes into the free place is left to chance, so the pattern accepts any kind but
    // demands the lowest level.
    expect(player.rows[3]).toMatch(/^\*\*[a-o]0/)
    expect(seen()).toEqual([[35, snow]])
  })

  test('a resting finger removes a role after three seconds, unless it moves', () => {
    player.start({ rows: quiet })
    player.until()
    const steps = player.steps
    // An offset of 20 counts as moving, and even four seconds remove nothing. Below, 12 in both
    // directions still counts as resting, so the removal begins and costs a step.
    player.hold(0, 20)
    player.client.run(4)
    player.release()
    player.until()
    expect(player.steps).toBe(steps)
    player.hold(0, 12, 12)
    player.client.run(3.4)
    expect(player.state).toBe(HandleState.Removing)
    player.release()
    player.until()
    expect(player.steps).toBe(steps - 1)
  })

  test('a finger that the system takes away moves nothing', () => {
    player.start({ rows: quiet })
    player.until()
    const { rows, steps } = player
    player.hold(0, 80)
    // The offset of 80 would be enough for a swap on release. Since the touch is lost instead, the
    // role goes back and no step is spent.
    player.lose()
    player.until()
    expect({ rows: player.rows, steps: player.steps }).toEqual({ rows, steps })
  })

  test('what is held returns to its place when the window changes under the finger', async () => {
    const { resizeWindow } = await import('../../src/engine/view')
    player.start({ rows: quiet })
    player.until()
    const { rows, steps } = player
    player.hold(0, 80)
    resizeWindow(720, 1560)
    player.release()
    player.until()
    // The client is shared, so the window gets its usual size back before the check; a failing
    // expectation then does not spoil the tests that follow.
    resizeWindow(720, 1440)
    expect({ rows: player.rows, steps: player.steps }).toEqual({ rows, steps })
  })

  test('a finger that came too early for the next move keeps no other one out', async () => {
    const { touchStart, touchMove, touchEnd } = await import('../../src/engine/touch')
    player.start({ rows: quiet })
    player.until()
    const { steps } = player
    player.swap(0, 1)
    // The swap is still under way when this finger comes down, so it takes hold of nothing, yet it
    // stays on the screen. The second finger, with id 1, must be able to move place 9 all the
    // same. The two swaps make the two steps.
    player.hold(20)
    player.until()
    const { x, y } = player.ui.cells.at(9)!.node.toWorld()
    touchStart(x, y, 1)
    touchMove(x + 80, y, 1)
    player.release()
    touchEnd(x + 80, y, 1)
    player.until()
    expect(player.steps).toBe(steps - 2)
  })

  test.each([
    ['while the last role still slides', 0, 1, HandleState.Exchange],
    ['after a match, before the next look at the board', 7, 13, HandleState.Checking],
  ])('a swipe that begins %s counts', async (_moment, from, to, state) => {
    const { touchMove } = await import('../../src/engine/touch')
    player.start({ rows: quiet })
    player.until()
    const { steps } = player
    // The position is read while the board is at rest, since the node could not be trusted to
    // stand at its place during the swap.
    const { x, y } = player.ui.cells.at(21)!.node.toWorld()
    player.swap(from, to)
    player.until(() => player.state === state)
    // An offset of 40 begins the swipe in the state named by the row. The rest of the way comes
    // only after the exchange, and both swaps have to be paid for.
    player.hold(21, 40)
    player.until(() => player.state !== HandleState.Exchange)
    touchMove(x + 80, y)
    player.release()
    player.until()
    expect(player.steps).toBe(steps - 2)
  })

  test('a finger that comes down while a match is shown, and waits, moves its role', async () => {
    const { touchMove } = await import('../../src/engine/touch')
    player.start({ rows: quiet })
    player.until()
    const { x, y } = player.ui.cells.at(9)!.node.toWorld()
    player.swap(7, 13)
    player.until(() => player.state === HandleState.Anamation)
    player.hold(9)
    player.until()
    // The steps are read only after the match, so the check concerns the waiting finger alone and
    // not the swap that made the match.
    const { steps } = player
    touchMove(x + 80, y)
    player.release()
    player.until()
    expect(player.steps).toBe(steps - 1)
  })

  // The halves of the quiet board change places, which puts the match of place 7 three rows lower,
  // at 7 + 18 = 25. Below it there is only one row left, so a new role comes in under the finger
  // at place 30.
  const lowMatch = [...quiet.slice(3), ...quiet.slice(0, 3)]
  test.each([
    ['moves the role that it has touched', quiet, 7, 9, true],
    ['moves nothing when that has gone up', quiet, 7, 18, false],
    ['moves nothing when another one has come in its place', lowMatch, 25, 30, false],
  ])('a finger that waits for the end of a match %s', async (_what, rows, matching, touched, isMoving) => {
    const { touchMove } = await import('../../src/engine/touch')
    player.start({ rows })
    player.until()
    const { x, y } = player.ui.cells.at(touched)!.node.toWorld()
    player.swap(matching, matching + 6)
    player.hold(touched)
    player.until()
    const { steps } = player
    touchMove(x + 80, y)
    player.release()
    player.until()
    // Where the role under the waiting finger has changed, the move must come to nothing.
    // Otherwise the player would swap a role that he never touched.
    expect(player.steps).toBe(isMoving ? steps - 1 : steps)
  })

  test('a match of the swap earns nothing, the cascade after it the more the longer it goes on, and the next one begins anew', () => {
    // On either side three meet in the second row, and twice more three below them when the gaps have closed.
    player.start({ rows: ['c0a0d0a0b0c0', 'a0d0a0b0c0b0', 'd0b0d0c0d0c0', 'b0c0b0d0a0d0', 'g0f0e0b0g0b0', 'c0e0c0a0e0a0'] })
    for (const [from, to] of [[1, 7], [4, 10]] as const) {
      player.until()
      const before = player.steps
      const earned: number[] = []
      player.swap(from, to)
      player.until(() => {
        // Only changes are noted, as the sum since before the swap. The swap costs 1 and its own
        // match earns nothing, the first cascade gives 1 and the second gives 2, so the sums are
        // -1, 0 and 2.
        if (player.steps - before !== earned.at(-1)) earned.push(player.steps - before)
        return player.client.find('+2步') !== null
      })
      // The same sums for the other half of the board show that the count of the cascade starts
      // again with each swap.
      expect(earned).toEqual([-1, 0, 2])
    }
  })

  test.each([
    ['dragged off the board', () => player.drag(0, -60)],
    ['pressed away', () => {
      player.hold(0)
      player.client.run(3.4)
      player.release()
    }],
  ])('a match that comes about when a role is %s earns nothing', (_way, remove) => {
    // The last column matches at once, so that there has been a cascade before.
    const rows = ['c0b0b0d0e0a0', 'b0d0c0a0f0a0', 'd0c0b0d0e0a0', 'c0b0d0a0f0b0', 'd0c0b0d0e0c0', 'c0b0d0a0f0d0']
    player.start({ rows, roleTypeIdList: startRecord().roleTypeIdList })
    player.until()
    const { steps } = player
    remove()
    // When c0 leaves place 0, the b0 below it moves up beside the two others in the first row, and
    // the three merge into b1. Only the removal itself may show in the steps.
    player.until(() => player.rows[0].includes('b1'))
    expect(player.steps).toBe(steps - 1)
  })

  test('whatever a finger does at whatever moment, the picture stays that of the board', async () => {
    const { touchMove } = await import('../../src/engine/touch')
    const random = randomFrom(1)
    // A whole number from 0 up to but not including the end. As the random source has a fixed
    // seed, a failure comes back with the same touches.
    const below = (end: number) => Math.floor(random() * end)
    // Without gold beans no pick interrupts it.
    player.start({ stageId: 20, roleTypeIdList: startRecord().roleTypeIdList })
    const { model } = player.ui
    for (let round = 0; round < 10; round++) {
      for (let touch = 0; touch < 50; touch++) {
        // Refilled before each touch, so that the day does not end for want of steps in the middle
        // of the round.
        player.steps = 9
        player.hold(below(model.places().length), below(200) - 100, below(200) - 100)
        // The pauses are up to a quarter or half a second long, and the board is not waited for
        // between touches. That is what lets them fall into swaps, matches and cascades alike.
        player.client.run(random() / 4)
        touchMove(below(720), below(1440))
        player.client.run(random() / 4)
        player.release()
        player.client.run(random() / 2)
      }
      player.until()
      player.client.run(0.5)
      // The picture is compared with the board only after all has come to rest, because while
      // roles slide the two may differ.
      expect(player.picture).toEqual(player.rows)
    }
  })
})

describe('days', () => {
  test('with the last step spent, the box opens and its pick is done before the fight', () => {
    player.start({ rows: ['b0o0d0b0c0d0', 'o0d0o0c0d0b0', ...quiet.slice(2)] })
    player.until()
    player.steps = 1
    // The box at place 1 goes down between two others, so the second row begins with three of
    // them. The swap takes the last step at the same time.
    player.swap(1, 7)
    player.until(() => player.client.screen('PropSelectUI') !== null)
    expect(player.state).toBe(HandleState.OpenBox)
    // Whatever the pick gives, no step is left.
    player.steps = -20
    player.client.run(0.5)
    player.client.tap('item_01')
    player.until(() => player.field.checkInFighting())
  })

  test('roles that were killed are saved without a type and replaced when the day begins', () => {
    player.start({ rows: ['b3d0b3b3c0d0', ...quiet.slice(1)] })
    player.enterFight()
    const { ui } = player
    // The role is taken from the model as well as from the view, as the two are separate: the
    // first decides what is saved, the second what is seen.
    ui.model.hide(0)
    ui.cells.at(0)!.onSeckill()
    expect(ui.getCurFightRoleList()[0]).not.toHaveProperty('fightTypeId')
    // All others can be seen through the fight, also those who cannot take part.
    player.client.run(0.5)
    // A role counts as unseen when its node is gone or its inner node is fully transparent. Only
    // the killed one may be.
    const unseen = ui.model.places().filter((place) => !ui.cells.at(place)!.node.live || ui.cells.at(place)!.levelRootNode.opacity === 0)
    expect(unseen).toEqual([0])
    player.field.endFight()
    player.until()
    expect(ui.model.hasGaps()).toBe(false)
  })

  test('the life bar of a fallen hero goes, however often he is told of it, and comes back with him', () => {
    player.start({ rows: quiet })
    player.enterFight()
    // With the fight paused nothing but the test changes the life of the hero.
    player.field.pauseFight()
    const hero = player.field.getHero()!
    const bar = player.ui.heroHpNode.child('bar')!
    hero.setPropValue(RoleProperties.hp, 0)
    hero.showHp()
    player.client.run(0.1)
    // The second message comes 0.1 s after the first, while the bar may still be on its way out.
    // It must not bring the bar back or keep it.
    hero.showHp()
    player.client.run(1)
    expect(bar.active).toBe(false)
    hero.onRevive(false)
    player.client.run(1)
    expect(bar.active).toBe(true)
  })

  test('a resumed battle saves the same record again', () => {
    player.start({ stageId: 20 })
    player.winDay()
    const read = () => [...player.client.storage].find(([key]) => key.endsWith('BATTLE_DATA'))![1]
    // Kept before the second start, which writes to the same key. Parsing both texts compares the
    // contents without regard to the order of the keys.
    const saved = read()
    player.start({ stageId: 20, days: 2, isResume: true, tempData: JSON.parse(saved) })
    expect(JSON.parse(read())).toEqual(JSON.parse(saved))
  })

  test('after some bosses the best roles are laid anew, and the next day begins once', () => {
    // With this seed no match brings a box, which would wait for a pick.
    player.start({ stageId: 3, days: 5, seed: 3 })
    player.until()
    const { model, display } = player.ui
    const { typeId } = model.at(20)!
    // The model and the display are told separately of the new level. Putting the role into the
    // model alone would leave the old picture on the board.
    model.put(20, typeId, 4)
    display.raise([20])
    player.winDay()
    // Day 5 is followed by 6. A day that began twice would already stand at 7.
    expect(player.field.getBattleGlobal().getCurDay()).toBe(6)
    // The first of the places that the layout names for them.
    expect(model.at(2)).toMatchObject({ typeId, level: 4 })
    player.until()
    expect(model.hasGaps()).toBe(false)
  })

  test('a role that is kept without having been shown among the best comes back as well', () => {
    player.start({ stageId: 3, days: 5, rows: ['a5b4c3d2a1c0', ...quiet.slice(1)] })
    player.field.getBattleGlobal().setPropValue(BattleProperties.Carry_Num, 16)
    player.winDay()
    player.until()
    player.client.run(1)
    const { model, cells } = player.ui
    // Places that are filled in the model but have no live node would be roles that the player
    // cannot see. None may be left after the change of day.
    expect(model.occupiedPlaces().filter((place) => !cells.at(place)!.node.live)).toEqual([])
  })

  test('the same seed and the same moves give the same battle', () => {
    // Both runs use the same client one after the other, so the comparison also fails if something
    // of the first battle influences the second.
    const play = () => {
      const log: string[] = []
      player.start({ seed: 7 })
      player.field.listener = (...event) => void log.push(event.join(' '))
      player.playUntil(() => player.wonDays.length === 2)
      return [...log, ...player.rows]
    }
    expect(play()).toEqual(play())
  })

  test('a battle goes on, and can be won, when nothing of it can be celebrated', async () => {
    const { Triumph } = await import('../../src/board/grid/Triumph')
    const { EffectThing } = await import('../../src/effects/EffectThing')
    vi.spyOn(console, 'error').mockImplementation(() => {})
    const fail = () => { throw new Error('A fault') }
    // The methods are replaced on the prototypes, so that the objects which the battle makes for
    // itself are affected too.
    const spies = [vi.spyOn(Triumph.prototype, 'play'), vi.spyOn(EffectThing.prototype, 'play')]
    for (const spy of spies) spy.mockImplementation(fail)
    player.start()
    player.playUntil(() => player.wonDays.length > 1)
    // Restored before the expectation, because a failure there would otherwise leave the throwing
    // methods in place for the tests that follow.
    for (const spy of spies) spy.mockRestore()
    expect(player.wonDays).toEqual([1, 2])
  })

  test('a scripted player wins the first stage', () => {
    player.start()
    player.playUntil(() => player.result !== null)
    expect(player.result).toMatchObject({ result: 1, days: 10 })
    expect(player.wonDays).toEqual([1, 2, 3, 4, 5, 6, 7, 8, 9, 10])
  })
})

test.each([
  ['an ordinary day', { days: 9 }, ['第9波 胜利！']],
  ['a boss with days to come', { stageId: 3, days: 5 }, ['第5波 胜利！']],
  ['the last boss, who is still bursting there', { days: 10 }, []],
])('after %s the victory is heard, and a ribbon tells of it where it covers nothing', (_day, record, ribbons) => {
  player.start(record)
  player.enterFight()
  const { client, field } = player
  // Emptying the list in place leaves only the sounds that come from the end of the fight, so
  // exactly one fanfare can be demanded.
  client.sounds.length = 0
  field.endFight()
  client.run(0.3)
  expect(client.sounds.filter((sound) => sound.includes('wave_won'))).toHaveLength(1)
  expect(client.texts().filter((text) => text.includes('胜利'))).toEqual(ribbons)
})

test('monsters that fall to one blow pop one after another, some of very many', () => {
  player.start()
  const { client, ui } = player
  for (let count = 0; count < 30; count++) ui.sounds.kill()
  const pops: number[] = []
  for (let frame = 0; frame < 60; frame++) {
    const before = client.sounds.length
    client.frame()
    // Each sound is noted with the number of its frame. Two in one frame would give the same
    // number twice and thus a distance of 0, which the last check refuses.
    pops.push(...client.sounds.slice(before).filter((sound) => sound.includes('kill')).map(() => frame))
  }
  // Thirty kills are reported at once, but within the 60 frames only six are heard, each at least
  // three frames after the one before.
  expect(pops).toHaveLength(6)
  expect(Math.min(...pops.slice(1).map((frame, index) => frame - pops[index]))).toBeGreaterThan(2)
})

test.each([1, 3])('the board of the first battle follows its lesson, with his own cards of level %i', async (level) => {
  const { GameVars } = await import('../../src/framework/GameVars')
  const { guideMgr } = GameVars
  // The copy inherits everything from the real guide manager and changes a single answer. It is
  // needed only while the battle starts, so the original is put back right after that.
  GameVars.guideMgr = Object.assign(Object.create(guideMgr), { checkShowGuide: () => true })
  const ownTypes = [...[9, 11, 13, 16].map((group) => roleType(group, level)), types['o']]
  player.start({ roleTypeIdList: ownTypes })
  GameVars.guideMgr = guideMgr
  const cell = (row: number, column: number) => row * 6 + column
  player.until()
  expect(player.rows).toEqual(['a0o0d0o0a0c0', 'b0c0o0c0a0c0', 'd0d0c0d0d0o0', 'a0b0a0c0b0c0', 'a0b0b0a0o0c0', 'b0o0d0a0d0o0'])
  player.swap(cell(5, 0), cell(5, 1))
  player.until()
  expect(player.rows[5].slice(0, 4)).toBe('o0c0')
  // From the last column a drag of 80 to the right leads off the board, so this role is removed
  // and not swapped.
  player.drag(cell(2, 5), 80, 0)
  player.until()
  // The role from the bottom row climbs column 2 in three swaps, each of which begins where the
  // one before has ended. The order 5, 4, 3 is therefore part of the lesson.
  for (const row of [5, 4, 3]) {
    player.swap(cell(row, 2), cell(row - 1, 2))
    player.until()
  }
  // The three that have risen match once more.
  expect(player.rows[2]).toBe('a0b1d2c0b0o0')
  player.swap(cell(0, 2), cell(1, 2))
  player.until(() => player.client.screen('PropSelectUI') !== null)
  // One of another level would look the same and not match.
  const strangers = player.ui.getCurFightRoleList().filter(({ fightTypeId }) => fightTypeId && !ownTypes.includes(fightTypeId))
  expect(strangers).toEqual([])
})
