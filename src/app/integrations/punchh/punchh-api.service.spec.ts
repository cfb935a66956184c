/*
 * Checks what PunchhAPIService sends, without a real vendor. An interceptor records each request
 * to the Punchh path and answers it with an empty body. The tests compare whole requests, so a
 * superfluous parameter or captcha header fails them just as a missing one does.
 */
import {
  HttpInterceptorFn,
  HttpRequest,
  HttpResponse,
  provideHttpClient,
  withInterceptors,
} from '@angular/common/http';
import { DirectusService } from '@app/core/cms/directus.service';
import { remembered } from '@app/core/storage/remembered';
import { UtilityService } from '@app/core/utility/utility.service';
import { startApp } from '@testing/start-app';
import { firstValueFrom, of } from 'rxjs';
import { PunchhAPIService } from './punchh-api.service';

/** Starts with a vendor that answers every request with nothing. */
async function start() {
  const sent: HttpRequest<unknown>[] = [];
  const record: HttpInterceptorFn = (request, next) => {
    // Other requests go on as usual and do not appear in the list.
    if (!request.url.includes('/vendor/punchh/')) return next(request);
    sent.push(request);
    return of(new HttpResponse({ body: {} }));
  };
  const app = await startApp({
    brand: 'solmasa',
    providers: [provideHttpClient(withInterceptors([record]))],
  });
  const settings = { punchh_client_id: 'c1', sandbox_mode: false } as never;
  // The service asks for the settings at each call, so the client c1 reaches requests made after
  // this line.
  vi.spyOn(app.inject(DirectusService), 'getPunchhSettings').mockReturnValue(of(settings));
  // Reduces a request to what the tests compare. An address that ends in
  // /vendor/punchh/users?client=c1 reads as "GET /users?client=c1".
  const read = ({ method, url, headers, body }: HttpRequest<unknown>) => ({
    call: `${method} ${url.split('/vendor/punchh')[1]}`,
    api: headers.get('X-Punchh-API'),
    bearer: headers.get('Authorization'),
    captcha: headers.get('X-Captcha-Token'),
    body,
  });
  // A function, so that the list is read when the test asks for it, after its calls.
  return { app, api: app.inject(PunchhAPIService), sent: () => sent.map(read) };
}

it('names the member and the brand where each API expects it', async () => {
  const { api, sent } = await start();
  remembered.recaptchaToken.set('human');
  // The answers are empty, so a call may fail after its request went out. The catch keeps such a
  // failure from ending the test, as the requests are what counts.
  await Promise.all(
    [
      api.getUserInfo(''),
      api.getLoyaltyCheckin('x/1', 'm'),
      api.voidPoints('55', 'm', true),
      api.redeemPointsFromScanner('123', 'b'),
      api.mobileDeleteMessage('b', '9'),
      api.redeemReward(4, 'm'),
    ].map((call) => firstValueFrom<unknown>(call).catch(() => {})),
  );
  // A header that is absent reads as null, and so does a missing body.
  const online = { api: null, bearer: null, captcha: null, body: null };
  const mobile = { ...online, api: 'mobile', bearer: 'Bearer b' };
  // The list is compared in order, so it has to follow the order of the calls above. The empty
  // member token of the first call must not show up in its query.
  expect(sent()).toEqual([
    { ...online, call: 'GET /users?client=c1' },
    { ...online, call: 'GET /checkins?authentication_token=m&client=c1&external_uid=x/1' },
    {
      ...online,
      call: 'DELETE /redemptions',
      body: { redemption_id: null, authentication_token: 'm', client: 'c1', redemption_code: '55' },
    },
    { ...mobile, call: 'POST /checkins/barcode', captcha: 'human', body: { bar_code: '123', client: 'c1' } },
    { ...mobile, call: 'DELETE /message_readerships/9?client=c1' },
    {
      ...online,
      call: 'POST /redemptions?authentication_token=m',
      captcha: 'human',
      body: { reward_id: 4, client: 'c1' },
    },
  ]);
});

it('sends members to Punchh’s own page with the address to come back to', async () => {
  const { app, api } = await start();
  // Without the mock, the test would leave its own page.
  const leave = vi.spyOn(app.inject(UtilityService), 'redirectTo').mockReturnValue();
  api.redirectToOauthPage();
  // Spreading gives pairs in the order of the address, so the order of the parameters is checked
  // as well.
  expect([...new URL(leave.mock.calls[0][0], location.href).searchParams]).toEqual([
    ['client_id', 'c1'],
    ['redirect_uri', `${location.origin}/profile?oauth=1`],
    ['response_type', 'code'],
    ['force_logout', 'true'],
    ['sso', '1'],
  ]);
});
