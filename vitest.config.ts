import { availableParallelism } from 'node:os'
import { defineConfig } from 'vitest/config'
import { BaseSequencer } from 'vitest/node'

/** The sweeps are the smallest files and the longest runs: begun last, they would end alone. */
class SweepsFirst extends BaseSequencer {
  override async sort(files: Parameters<BaseSequencer['sort']>[0]) {
    const isSweep = ({ moduleId }: (typeof files)[number]) => Number(moduleId.includes('/sweep/'))
    return (await super.sort(files)).sort((one, other) => isSweep(other) - isSweep(one))
  }
}

export default defineConfig({
  test: {
    sequence: { sequencer: SweepsFirst },
    projects: [
      {
        extends: './packages/ui/vite.config.ts',
        test: {
          name: 'unit',
          include: ['packages/**/*.test.{ts,tsx}', 'apps/**/*.test.ts', 'scripts/**/*.test.ts'],
          environment: 'node',
          setupFiles: ['./tests/setup.ts'],
          // Limits only have to end what hangs; a busy machine must not meet them.
          testTimeout: 30_000,
          hookTimeout: 60_000,
        },
      },
      {
        test: {
          name: 'journeys',
          include: ['tests/journeys/**/*.journey.ts'],
          environment: 'node',
          globalSetup: ['./tests/journeys/globalSetup.ts'],
          testTimeout: 120_000,
          hookTimeout: 60_000,
          // After the unit tests, and few at a time: each has a browser of its own.
          sequence: { groupOrder: 1 },
          maxWorkers: Math.max(2, Math.floor(availableParallelism() / 2)),
          // A poll ends as soon as its condition holds; the limit only has to outlast a busy machine.
          expect: { poll: { timeout: 15_000 } },
        },
      },
    ],
  },
})
