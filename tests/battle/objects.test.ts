/*
 * Builds small duels and watches what the object manager does as skills and clones come and go.
 * The tests create objects through the manager or the field, then compare its lists, ids and
 * lookups by id. Each battle is closed at the end of its test.
 */
import { expect, it, vi } from 'vitest'
import { AIObjectType, RoleProperties } from '../../common/battle/FighterConst'
import { CloneRolePositionType } from '../../common/battle/PassiveSkillConst'
import { addMonster, duel } from '../support/battle/duel'
import { roleType } from '../support/battle/stages'

const { Skill, CloneRole, Hero, Role } = AIObjectType
const role = { row: 5, column: 0, typeId: roleType(11), level: 2 }

it('ids belong to their kind; the last one comes back once it is free, and none comes when all are taken', () => {
  const battle = duel([role])
  const objects = battle.field.getAIManager()
  expect([battle.board.roles[0].id, battle.field.getHero()!.id]).toEqual([10000, 30000])
  const create = () => objects.createAIObject(Skill, 51011001, { attackerId: 10000 })
  const last = create()!.id
  objects.removeObject(last)
  // The second removal must change nothing. Were the id freed twice, both objects created next
  // would get it, instead of last and last + 1.
  objects.removeObject(last)
  expect(create()!.id).toBe(last)
  expect(create()!.id).toBe(last + 1)
  const complain = vi.spyOn(console, 'error').mockImplementation(() => {})
  // Ends when createAIObject gives nothing back. The 10,000 skills in the list include those the
  // role already had, and the one failed call logs one error.
  while (create());
  expect(objects.getObjectList(Skill)).toHaveLength(10_000)
  expect(complain).toHaveBeenCalledOnce()
  complain.mockRestore()
  battle.close()
})

it('skills that a fighter loses leave nothing behind', () => {
  const battle = duel([role])
  const count = () => battle.field.getAIManager().getObjectList(Skill).length
  const before = count()
  for (let time = 0; time < 100; time++) battle.board.roles[0].initSkill()
  // Each initSkill has to remove the skills of the one before, or the list would have grown by
  // now.
  expect(count()).toBe(before)
  battle.close()
})

it('clones stand beside their role, fight for a while, and are known until the day ends', () => {
  const battle = duel([role])
  const { field } = battle
  const objects = field.getAIManager()
  const clones = () => objects.getObjectList(CloneRole)
  const main = battle.board.roles[0]
  const boss = addMonster(battle, -35, -200, 19)
  boss.setPropValue(RoleProperties.move_speed, 0)
  const make = (positionType: number, time: number) => field.createCloneRole(main, 50, { positionType, time })
  make(CloneRolePositionType.Both_Sides, 1)
  expect(clones().map(({ rootNode: { x, y } }) => [x, y])).toEqual([[-35, -385], [455, -385]])
  const [first] = clones()
  expect([first!.damageRatio, first!.getSkillController().getSkillTypeIdList()]).toEqual([0.5, [51011001]])
  const { id } = first!
  for (let step = 0; step < 62; step++) battle.step()
  // A clone whose time is up is recycled and its node switched off, yet its id still finds it
  // until endFight.
  expect([first!.isRecycle, first!.rootNode.active, objects.getFighter(id)]).toEqual([true, false, first])
  // The role has shot once, the clone beside it too, for half of the damage; all of it counts for the role.
  const hurt = 1.5 * main.getPropValue(RoleProperties.attack)
  expect([boss.getTotalHurt(), field.getBattleGlobal().getDamageCountMap().get(main.data.type_id)]).toEqual([hurt, hurt])
  make(CloneRolePositionType.Bottom_Three, -1)
  // A plain sort compares the pairs as text, so 105 comes before 35.
  expect(clones().map(({ rootNode: { x, y } }) => [x, y]).sort()).toEqual([[-35, -455], [105, -455], [35, -455]])
  expect(new Set(clones()).size).toBe(clones().length)
  field.endFight()
  // Clones made with time -1 are cleared by endFight too, while role and hero stay.
  expect([clones().length, objects.getFighter(id), objects.getObjectList(Role).length, objects.getObjectList(Hero).length]).toEqual([0, undefined, 1, 1])
  battle.close()
})
