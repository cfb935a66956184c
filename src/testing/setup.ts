import { TestBed } from '@angular/core/testing';
import { setCurrentTime } from '@app/core/time/current-time';
import { GlobalErrorHandler } from '@app/shell/global-error-handler';
import { environment } from '@environments/environment';
import { drawChanges } from './draw-changes';
import { tellBackend } from './tell-backend';
import { clearTimers, drawFrames } from './timers';

const backends = process.env['SAMPLE_BACKENDS']!.split(',');
environment.domainAPI = `${backends[Number(process.env['VITEST_POOL_ID']) - 1]}/api`;
// The window of the tests runs no scripts.
environment.platformMapsScript = '';
// Nor does it lay anything out.
Document.prototype.elementFromPoint = () => null;
// Browsers don't focus what has left the page. Here the next tests would find no focused element.
const { focus } = HTMLElement.prototype;
HTMLElement.prototype.focus = function (options) {
  if (this.isConnected) focus.call(this, options);
};
drawFrames();

// `vitest.config.ts` calls this for every `import()`. The next spec file has to wait for the last one's, too.
globalThis.lastImport ??= Promise.resolve();
globalThis.loadAlone = (load) => {
  const loaded = lastImport.then(load);
  globalThis.lastImport = loaded.catch(() => {});
  return loaded;
};

// The whole run shares the machine with the build and the journeys. Elsewhere a broken test is to fail soon.
const patience = { timeout: process.env['TEST_PATIENCE'] ? 60_000 : 5000, interval: 5 };
const { waitFor, waitUntil } = vi;
// Guests press what they see, so a test goes on with a screen that shows what it has waited for.
const drawn =
  <T>(check: () => T) =>
  () => {
    drawChanges();
    return check();
  };
vi.waitFor = (check, options = patience) => waitFor(drawn(check), options);
vi.waitUntil = (check, options = patience) => waitUntil(drawn(check), options);

// The store freezes its records. A frozen date of the fake timers would also freeze the real `Date`, which
// later tests couldn't replace.
const { freeze } = Object;
Object.freeze = <T>(value: T) =>
  typeof value === 'function' && value.name === 'Date' ? value : freeze(value);

// What changes without a signal stands still on the screen. Angular looks for it while a test runs.
const standingStill = new Set<string>();
const { handleError } = GlobalErrorHandler.prototype;
GlobalErrorHandler.prototype.handleError = function (error) {
  const { message = '' } = (error ?? {}) as Partial<Error>;
  if (message.includes('NG0100')) standingStill.add(message);
  handleError.call(this, error);
};
afterEach(() => {
  const reports = [...standingStill];
  standingStill.clear();
  expect(reports).toEqual([]);
});

// All spec files of a worker share one window and one backend, so each test has to leave them as it found
// them.
afterEach(async () => {
  await lastImport;
  TestBed.resetTestingModule();
  clearTimers();
  vi.useRealTimers();
  setCurrentTime(new Date().toUTCString());
  jsdom.reconfigure({ url: 'http://localhost/' });
  localStorage.clear();
  sessionStorage.clear();
  document.documentElement.replaceWith(document.implementation.createHTMLDocument().documentElement);
  await tellBackend('reset');
});

declare global {
  var lastImport: Promise<unknown>;
  var loadAlone: <T>(load: () => Promise<T>) => Promise<T>;
}
