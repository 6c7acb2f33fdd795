/** Runs in a process of its own: loads all tables, builds all indexes and prints the milliseconds that took. */
const start = performance.now()

const tables = import.meta.glob(['../../common/**/*.ts', '!**/StageModes.ts', '!**/spawnPlan.ts'])
await Promise.all(Object.values(tables).map((load) => load()))

const { DBData } = await import('../../common/DBData')
const { StageType } = await import('../../common/stages/StageConst')

for (const name of Object.getOwnPropertyNames(DBData)) {
  const member = DBData[name as keyof typeof DBData]
  // What takes no argument answers with an index.
  if (typeof member === 'function' && member.length === 0) (member as () => unknown)()
}
for (const stageType of Object.values(StageType)) DBData.getLevelUpExpConfig(stageType)

console.log(performance.now() - start)
