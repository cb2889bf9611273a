import { defineConfig } from 'vitest/config'

export default defineConfig({
  test: {
    projects: [
      {
        extends: './packages/ui/vite.config.ts',
        test: {
          name: 'unit',
          include: ['packages/**/*.test.{ts,tsx}', 'apps/**/*.test.ts'],
          environment: 'node',
          setupFiles: ['./tests/setup.ts'],
        },
      },
      {
        test: {
          name: 'journeys',
          include: ['tests/journeys/**/*.journey.ts'],
          environment: 'node',
          globalSetup: ['./tests/journeys/globalSetup.ts'],
          testTimeout: 60_000,
          hookTimeout: 60_000,
          // After the unit tests, and few at a time: each has a browser of its own.
          sequence: { groupOrder: 1 },
          maxWorkers: 3,
          // A busy machine can let a browser miss a beat; what is broken fails twice.
          retry: 1,
        },
      },
    ],
  },
})
