import { changePatience, patience, paymentPatience } from '@app/core/network/timely-fetch';

/** The timer that no test stops, hurries or replaces. */
const wait = (globalThis.untouchedTimer ??= setTimeout);

/**
 * Draws the frames of each spec file's window. Its own frames would be lost if a test touched their timer, or if the
 * window closed before. Ionic, which all files share, waits for each of them before it draws anything else.
 */
export function drawFrames(): void {
  const drawSoon = (draw: FrameRequestCallback): number =>
    Number(wait(() => (globalThis.document ? draw(performance.now()) : drawSoon(draw)), 1000 / 60));
  Object.assign(globalThis, { requestAnimationFrame: drawSoon, cancelAnimationFrame: clearTimeout });
}

/** Stops the timers of a finished test, which would otherwise run in the next one. */
export const clearTimers = (globalThis.clearTimers ??= watchTimers());

function watchTimers() {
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

/** The milliseconds that have passed between repeated requests, each of which waits a second. */
let waited = 0;

const timeLimits = [patience, changePatience, paymentPatience];

/**
 * Makes all waiting fifty times shorter until the end of the test. Only the time in which an answer has to
 * come stays, since a busy machine would exceed a shorter one.
 */
export function hurryTimers(): void {
  for (const name of ['setTimeout', 'setInterval'] as const) {
    const start = globalThis[name];
    const hurried = (run: () => void, delay = 0, ...args: []) => {
      if (timeLimits.includes(delay)) return start(run, delay, ...args);
      // RxJS waits with intervals. The timeouts of a second are those of Angular's check for undrawn changes.
      const due = name === 'setInterval' && delay === 1000 ? waited + delay : 0;
      const runInTime = () => {
        waited = Math.max(waited, due);
        run(...args);
      };
      return start(runInTime, delay / 50);
    };
    vi.spyOn(globalThis, name).mockImplementation(hurried as never);
  }
}

/** Lets `performance.now()` count only the pauses between repeated requests, however busy the machine is. */
export function hurryClock(): void {
  vi.spyOn(performance, 'now').mockImplementation(() => waited);
}

declare global {
  var untouchedTimer: typeof setTimeout | undefined;
  var clearTimers: (() => void) | undefined;
}
