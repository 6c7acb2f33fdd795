import { format } from 'node:util'
import { afterAll, afterEach, beforeEach } from 'vitest'

// The game plays on after most of its faults, and only writes them down. So no test passes in which it has written one,
// unless the test listens there itself: by a spy on `console.error`, which goes with the test.

const errors: string[] = []
const write = console.error
console.error = (...values: unknown[]) => {
  errors.push(format(...values))
  write(...values)
}

let listener = console.error
beforeEach(() => void (listener = console.error))

function check(): void {
  const written = errors.splice(0)
  if (written.length > 0) throw new Error(`The game has written errors:\n${written.join('\n')}`)
}
afterEach(() => {
  console.error = listener
  check()
})
// What comes after the last test.
afterAll(check)
