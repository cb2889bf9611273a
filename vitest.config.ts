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

/** Tests that need the streams, the memory or the classes of a process of their own. */
const APART = [
  'apps/**/*.test.ts',
  'packages/ui/src/service/streams.test.ts',
  'packages/ui/src/frame/focus/FocusMonitor.test.tsx',
  'packages/ui/src/practice/feedback/live/AnalysisLivePanel.test.tsx',
]

const unit = {
  environment: 'node',
  setupFiles: ['./tests/setup.ts'],
  // Limits only have to end what hangs; a busy machine must not meet them.
  testTimeout: 30_000,
  hookTimeout: 60_000,
  expect: { poll: { timeout: 10_000 } },
}

export default defineConfig({
  test: {
    sequence: { sequencer: SweepsFirst },
    // With a single worker, as two cores would have, page tests share their modules, and mocks come too late.
    maxWorkers: Math.max(2, availableParallelism() - 1),
    projects: [
      {
        extends: './packages/ui/vite.config.ts',
        // A page's test spends most of its time on beginning, which takes three times as long in a process of its own.
        test: {
          ...unit,
          name: 'unit',
          pool: 'vmThreads',
          include: ['packages/**/*.test.{ts,tsx}', 'scripts/**/*.test.ts'],
          exclude: APART,
        },
      },
      {
        extends: './packages/ui/vite.config.ts',
        test: { ...unit, name: 'unit-apart', include: APART },
      },
      {
        test: {
          name: 'journeys',
          include: ['tests/journeys/**/*.journey.ts'],
          environment: 'node',
          globalSetup: ['./tests/journeys/globalSetup.ts'],
          testTimeout: 120_000,
          hookTimeout: 60_000,
          // After the unit tests, and fewer at a time: each has a browser of its own.
          sequence: { groupOrder: 1 },
          maxWorkers: Math.max(2, Math.floor(availableParallelism() * 0.75)),
          // A poll ends as soon as its condition holds; the limit only has to outlast a busy machine.
          expect: { poll: { timeout: 15_000 } },
        },
      },
    ],
  },
})
