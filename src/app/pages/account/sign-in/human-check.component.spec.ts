import { TestBed } from '@angular/core/testing';
import { ScriptLoaderService } from '@app/core/platform/script-loader.service';
import { answerNext } from '@testing/answer-next';
import { startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { HumanCheckComponent } from './human-check.component';

async function showCheck() {
  const scripts = { load: async () => {}, unload: () => {} };
  await startApp({ providers: [{ provide: ScriptLoaderService, useValue: scripts }] });
  const check = TestBed.createComponent(HumanCheckComponent).componentInstance;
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
  check.before(request);
  expect([request.mock.calls.length, tokens()]).toEqual([1, null]);
});

it('gets a token first, and then lets only the last request go', async () => {
  await useRecaptcha(async (key) => `token-${key}`);
  const { check, tokens } = await showCheck();
  const requests: string[] = [];
  const request = (name: string) => () => requests.push(`${name} with ${tokens()}`);

  await Promise.all([check.before(request('Facebook')), check.before(request('password'))]);

  expect(requests).toEqual(['password with token-k']);
  expect(check.isAtWork()).toBe(false);
});

it('lets the guest press again when no token comes', async () => {
  await useRecaptcha(() => new Promise(() => {}));
  const { check } = await showCheck();
  hurryTimers();
  const asked = check.before(() => {});
  expect(check.isAtWork()).toBe(true);
  await asked;
  expect(check.isAtWork()).toBe(false);
});
