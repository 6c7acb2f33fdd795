import { defineConfig } from 'vitest/config'
import { generateMessages } from './scripts/generateMessages.ts'
import { patience } from './tests/support/patience.ts'

// On a fresh clone they are missing, and after a pull they may be old.
generateMessages()

export default defineConfig({
  test: {
    // Only for what hangs: a busy machine may need minutes for what usually takes seconds.
    testTimeout: 300_000,
    hookTimeout: 300_000,
    expect: { poll: { timeout: patience() } },
    reporters: ['default'],
    // What passing tests write to the console is of no interest.
    silent: 'passed-only',
    setupFiles: 'tests/support/noErrors.ts',
    // What systems and editors put beside our files, such as `._Mail.test.ts`.
    exclude: ['**/.*'],
    projects: [
      {
        extends: true,
        test: { name: 'game', include: ['tests/**/*.test.ts', 'tests/**/*.test.tsx'], exclude: ['tests/browser/**'] },
      },
      {
        extends: true,
        test: {
          name: 'browser',
          include: ['tests/browser/**/*.test.ts'],
          globalSetup: 'tests/support/browser/build.ts',
          // Each draws without a graphics card, on several cores: a few at a time, and after the others, all are done sooner.
          maxWorkers: '50%',
          sequence: { groupOrder: 1 },
          testTimeout: 900_000,
        },
      },
    ],
  },
})
