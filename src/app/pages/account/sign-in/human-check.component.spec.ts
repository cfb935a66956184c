/*
 * Tests that a request waits for a reCAPTCHA token, and what happens when none comes. The script
 * loader and the global `grecaptcha` are stubs, so each test decides when the script loads and
 * what token it gives. Tests with reCAPTCHA call `useRecaptcha` ahead of `showCheck`, so that the
 * settings' answer is prepared before the app starts.
 */
import { TestBed } from '@angular/core/testing';
import { ScriptLoaderService } from '@app/core/platform/script-loader.service';
import { answerNext } from '@testing/answer-next';
import { startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { toasts } from '@testing/toasts';
import { HumanCheckComponent } from './human-check.component';

async function showCheck(load = async () => {}) {
  const scripts = { load, unload: () => {} };
  await startApp({ providers: [{ provide: ScriptLoaderService, useValue: scripts }] });
  const check = TestBed.createComponent(HumanCheckComponent).componentInstance;
  // Draws the template. Until then `viewChild` finds no reCAPTCHA, and `before` would let the
  // request go without a token.
  TestBed.tick();
  // A function, so that a request reads what is stored at the moment it runs.
  const tokens = () => sessionStorage.getItem('recaptchaToken');
  return { check, tokens };
}

/** `answer` is what reCAPTCHA gives for a key. */
async function useRecaptcha(answer: (key: string) => Promise<string>) {
  const body = { data: { enabled: true, site_key: 'k' } };
  await answerNext({ call: 'items/recaptcha', status: 200, body });
  vi.stubGlobal('grecaptcha', { ready: (go: () => void) => go(), execute: answer });
}

it('lets a request go at once where the brand has no reCAPTCHA', async () => {
  const { check, tokens } = await showCheck();
  const request = vi.fn();
  // Not awaited: without reCAPTCHA `before` calls the request synchronously, so it is already
  // counted on the next line.
  check.before(request);
  expect([request.mock.calls.length, tokens()]).toEqual([1, null]);
});

it('gets a token first, and then lets only the last request go', async () => {
  await useRecaptcha(async (key) => `token-${key}`);
  const { check, tokens } = await showCheck();
  const requests: string[] = [];
  const request = (name: string) => () => requests.push(`${name} with ${tokens()}`);

  // Both calls come before any token, so the second replaces the first as the one that waits. The
  // first token then runs 'password' and clears it, which leaves nothing for a second token to
  // run.
  await Promise.all([check.before(request('Facebook')), check.before(request('password'))]);

  expect(requests).toEqual(['password with token-k']);
  expect(check.isAtWork()).toBe(false);
});

// In the first case the script loads but the token stays pending for good, in the second the
// loader itself rejects.
it.each([
  ['no token comes', async () => {}, () => new Promise<string>(() => {})],
  ['the script is blocked', () => Promise.reject(new Error('Blocked')), async () => 'token'],
])('says so when %s, and lets the guest press again', async (_case, load, answer) => {
  await useRecaptcha(answer);
  const { check } = await showCheck(load);
  // With a token that never settles, nothing but the component's own timeout of 10,000
  // milliseconds ends the wait.
  hurryTimers();
  const request = vi.fn();
  const asked = check.before(request);
  expect(check.isAtWork()).toBe(true);
  await asked;
  expect([check.isAtWork(), toasts(), request.mock.calls]).toEqual([
    false,
    [expect.stringContaining("We couldn't check that you are a person.")],
    [],
  ]);
});

it('waits for a slow script', async () => {
  await useRecaptcha(async () => 'token');
  let run = () => {};
  // `run` becomes the promise's `resolve` once the component asks for the script, so the test
  // holds the loading open until it calls it.
  const { check } = await showCheck(() => new Promise((resolve) => (run = resolve)));
  const request = vi.fn();
  const asked = check.before(request);
  expect(request).not.toHaveBeenCalled();
  run();
  await asked;
  expect([request.mock.calls.length, toasts()]).toEqual([1, []]);
});
