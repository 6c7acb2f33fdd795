import { defineConfig } from 'vitest/config'

export default defineConfig({
  test: {
    testTimeout: 60_000,
    hookTimeout: 60_000,
    reporters: ['default'],
    // What passing tests write to the console is of no interest.
    silent: 'passed-only',
    projects: [
      {
        extends: true,
        test: { name: 'game', include: ['tests/**/*.test.ts', 'tests/**/*.test.tsx'], exclude: ['tests/browser/**'] },
      },
      {
        extends: true,
        test: { name: 'browser', include: ['tests/browser/**/*.test.ts'], globalSetup: 'tests/support/browser/build.ts' },
      },
    ],
  },
})
