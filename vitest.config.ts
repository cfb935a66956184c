import { availableParallelism } from 'node:os';
import { defineConfig } from 'vitest/config';

export default defineConfig({
  test: {
    // Each worker needs a second to start, so more of them wouldn't be faster.
    maxWorkers: Math.ceil(availableParallelism() / 2),
    // Long enough for a small machine that is building at the same time.
    testTimeout: 30_000,
    // A machine that builds at the same time can hold up a step of a long story.
    retry: 1,
    restoreMocks: true,
    silent: 'passed-only',
    globalSetup: 'src/testing/sample-backends.ts',
  },
});
