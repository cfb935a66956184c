import { availableParallelism } from 'node:os';
import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    // Each worker takes a second to start, which more of them would not make up for.
    maxWorkers: Math.ceil(availableParallelism() / 2),
    // Enough for a small machine that builds at the same time.
    testTimeout: 30_000,
    restoreMocks: true,
    silent: 'passed-only',
    globalSetup: 'src/testing/sample-backends.ts',
  },
});
