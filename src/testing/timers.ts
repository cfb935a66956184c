import { patience } from '@app/core/network/timely-fetch';

/** Stops the timers of a finished test, which would otherwise run in the next one. */
export const clearTimers = (globalThis.clearTimers ??= watchTimers());

function watchTimers() {
  drawFrames();
  const running = new Set<ReturnType<typeof setTimeout>>();
  for (const name of ['setTimeout', 'setInterval'] as const) {
    const start = globalThis[name];
    globalThis[name] = ((...args: Parameters<typeof setTimeout>) => {
      const timer = start(...args);
      running.add(timer);
      return timer;
    }) as never;
  }
  return () => {
    running.forEach((timer) => clearTimeout(timer));
    running.clear();
  };
}

/**
 * The window's own frames would stop for good as soon as a test stops, hurries or replaces the timer behind them, and
 * Ionic draws nothing without them.
 */
function drawFrames(): void {
  const { setTimeout, clearTimeout } = globalThis;
  globalThis.requestAnimationFrame = (draw) => Number(setTimeout(() => draw(performance.now()), 1000 / 60));
  globalThis.cancelAnimationFrame = clearTimeout;
}

/**
 * Makes all waiting fifty times shorter until the end of the test. Only the time in which an answer has to
 * come stays, since a busy machine would exceed a shorter one.
 */
export function hurryTimers(): void {
  for (const name of ['setTimeout', 'setInterval'] as const) {
    const start = globalThis[name];
    const hurried = (run: () => void, delay = 0, ...args: []) =>
      start(run, delay === patience ? delay : delay / 50, ...args);
    vi.spyOn(globalThis, name).mockImplementation(hurried as never);
  }
}

declare global {
  var clearTimers: (() => void) | undefined;
}
