import { availableParallelism } from 'node:os';
import { defineConfig } from 'vitest/config';

export default defineConfig({
  plugins: [
    {
      // If two parts of the app load at the same time, the test loader can hand out a half-finished file that
      // both need.
      name: 'one-import-at-a-time',
      transform: (code) => ({
        code: code.replace(/\bimport\("[^"]+"\)/g, 'globalThis.loadAlone(() => $&)'),
        map: null,
      }),
    },
  ],
  test: {
    // Each worker needs a second to start, so more of them wouldn't be faster.
    maxWorkers: Math.ceil(availableParallelism() / 2),
    // Long enough for a small machine that is building at the same time, where a single import can take half a
    // minute.
    testTimeout: 120_000,
    hookTimeout: 120_000,
    restoreMocks: true,
    unstubGlobals: true,
    silent: 'passed-only',
    // Not the animation frames: see `src/testing/timers.ts`.
    fakeTimers: { toFake: ['setTimeout', 'clearTimeout', 'setInterval', 'clearInterval', 'Date'] },
    globalSetup: 'src/testing/sample-backends.ts',
    // A test can end while a sheet is still opening. Ionic then finds the app gone, which is no fault.
    onUnhandledError: (error) => !error.message?.startsWith('NG0205'),
  },
});
