/*
 * Checks which step a pass scrolls to when it opens, as a plain function of the states of its
 * steps, without server or screen.
 */
import { expect, it } from 'vitest'
import { TaskModule, TaskProperty, TaskState } from '../../src/missions/TaskConst'
import { levelToShow } from '../../src/missions/passes/PassPortView'

const { InProgress, Finish, Gated } = TaskState

/**
 * Builds one step from each pair of states, the free award first and the gold one second.
 */
const steps = (...states: (readonly [free: number, gold: number])[]) => states.map(([free, gold]) => ({
  freeTaskData: { [TaskProperty.TaskStatus]: free },
  goldTaskData: { [TaskProperty.TaskStatus]: gold },
  moduleType: TaskModule.LevelPassport,
  chargeItemIndex: 10007,
}))

// The expected step counts from 0. In the first two rows step 1 has a gold award to claim: it is
// passed over for step 2 while gold is not bought, and chosen once it is.
it.each([
  ['the next award, past the gold ones that he has not bought', false, [[Gated, Finish], [Gated, Finish], [Finish, Finish], [InProgress, InProgress]], 2],
  ['the gold awards, once they are bought', true, [[Gated, Gated], [Gated, Finish], [Finish, Finish], [InProgress, InProgress]], 1],
  ['the last step that he has reached', false, [[Gated, Finish], [Gated, Finish], [InProgress, InProgress]], 1],
  ['the end, when all is taken', true, [[Gated, Gated], [Gated, Gated], [Gated, Gated]], 2],
] as const)('a pass opens at %s', (_name, isGoldBought, states, step) => {
  expect(levelToShow(steps(...states), isGoldBought)).toBe(step)
})
