// One of the processes that play: it does one job at a time and answers with its result.
import { measurePick } from './measurePick'
import { measureRole } from './measureRole'
import { playMaze } from './playMaze'
import { playStage } from './playStage'

const jobs = { playStage, playMaze, measureRole, measurePick }
export type Jobs = typeof jobs

process.on('message', async ({ name, args }: { name: keyof Jobs; args: Parameters<Jobs[keyof Jobs]> }) => {
  const job = jobs[name] as (...args: unknown[]) => unknown
  process.send!(await job(...args))
})
