// Prints how many milliseconds a piece of work takes that never changes, by which machines can be compared. It has a little
// of all that the game's scripts do, all of it for the first time, as when a screen opens; but nothing of the game itself.

function work() {
  const things = new Map()
  for (let id = 0; id < 20_000; id++) {
    const thing = { id, name: `thing ${id % 100}`, x: (id * 7919) % 1009, y: (id * 104_729) % 1013, parts: [] }
    things.get(Math.floor(id / 8))?.parts.push(thing)
    things.set(id, thing)
  }
  const far = [...things.values()].filter(({ x, y }) => Math.hypot(x, y) > 500)
  return far.sort((a, b) => a.x - b.x || a.id - b.id).reduce((sum, { name, parts }) => sum + name.length * parts.length, 0)
}

const start = performance.now()
for (let round = 0; round < 4; round++) work()
console.log(performance.now() - start)
