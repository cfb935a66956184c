/*
 * Pins the scrambling to fixed samples, then checks what a request carries and how its failures
 * are sorted. The spy on fetch shows the headers as they leave the app, after Angular has put the
 * request together.
 */
import { failureText } from '@app/core/messages/failure-text';
import { isUnanswered } from '@app/core/messages/vendor-failure';
import { DeviceService } from '@app/core/platform/device.service';
import { remembered } from '@app/core/storage/remembered';
import { answerNext } from '@testing/answer-next';
import { startApp } from '@testing/start-app';
import { firstValueFrom as answerOf } from 'rxjs';
import { SpendgoHttpService } from './spendgo-http.service';
import { scramble, unscramble } from './spendgo-scrambling';

const device = 'device-1';
const zoe = 'ARw8BAI9Z0sAI08cOjIcXS0PGQA0CAJ1FRw8UA==';

it.each([
  ['Bearer ', 'NQggAQAIe0gtJEtU'],
  ['Bearer m1.token', 'NQggAQAIe0gtIkYRLwt/RwVXIBw='],
])('scrambles "%s" as Spendgo expects it', (text, scrambled) => {
  expect(scramble(text, device)).toBe(scrambled);
});

it('reads answers in any language, and only those for this device', () => {
  expect(unscramble(zoe, device)).toBe('{"first_name":"Zoë"}');
  // A wrong device id has to throw, not return garbled text: the HTTP service recognises foreign
  // answers by that error.
  expect(() => unscramble(zoe, 'tablet-1')).toThrow();
});

describe('a request to Spendgo', () => {
  async function start() {
    const app = await startApp({ brand: 'solmasa-spendgo' });
    const deviceID = await app.inject(DeviceService).getID();
    const send = vi.spyOn(globalThis, 'fetch');
    // Looks up the last call when it is called, so after each request it shows that request's
    // headers.
    const headersOf = () => new Headers(send.mock.lastCall![1]!.headers);
    return { http: app.inject(SpendgoHttpService), deviceID, headersOf };
  }

  it('carries the scrambled token, and reCAPTCHA’s if there is one', async () => {
    const { http, deviceID, headersOf } = await start();
    await answerOf(http.post('/lookup', { email: 'ana@example.com' }));
    expect(headersOf().get('X-Device-ID')).toBe(deviceID);
    // Without a token the header is still sent, with nothing after the space.
    expect(unscramble(headersOf().get('Authorization')!, deviceID)).toBe('Bearer ');
    expect(headersOf().has('X-Captcha-Token')).toBe(false);

    remembered.recaptchaToken.set('human');
    // The made-up token is refused, but the request has gone out, and its headers can be examined.
    await expect(answerOf(http.post('/get', {}, 'm1.x'))).rejects.toMatchObject({ status: 401 });
    expect(unscramble(headersOf().get('Authorization')!, deviceID)).toBe('Bearer m1.x');
    expect(headersOf().get('X-Captcha-Token')).toBe('human');
  });

  // Turns the expected rejection into a value. With never as the answer's type, what remains is
  // the type of the failure.
  const failureOf = (http: SpendgoHttpService): Promise<Error> =>
    answerOf(http.post<never>('/get', {})).catch((failure) => failure);

  it('tells a refusal of Spendgo from the answer of a server in between', async () => {
    const { http } = await start();
    const refusal = await failureOf(http);
    expect(isUnanswered(refusal)).toBe(false);
    expect(failureText(refusal)).toBe('Your session has expired. Please sign in again.');

    // The status mustn't matter. The 200 fails while its plain body is being read, and the 401
    // while its error body is, and both have to end up as unanswered.
    for (const status of [200, 401]) {
      await answerNext({ call: 'spendgo/get', status, body: { message: 'Gateway' } });
      const failure = await failureOf(http);
      expect(isUnanswered(failure)).toBe(true);
      expect(failureText(failure)).toMatch(/^Something went wrong/);
    }
  });
});
