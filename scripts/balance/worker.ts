// One of the processes that play: it does one job at a time and answers with its result.
import { playStage } from './playStage'

const jobs = { playStage }
export type Jobs = typeof jobs

process.on('message', async ({ name, args }: { name: keyof Jobs; args: Parameters<Jobs[keyof Jobs]> }) => {
  process.send!(await jobs[name](...args))
})
