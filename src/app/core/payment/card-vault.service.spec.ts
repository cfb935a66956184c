/*
 * Drives the vault service with the sample backend's card fields in place of the downloaded
 * library. A page is opened by drawing the fields and typing into their iframes; tokenize then
 * settles through the library's events. The tests share the helper start, which builds a new
 * library and app for each.
 */
import { patience } from '@app/core/network/timely-fetch';
import { ScriptLoaderService } from '@app/core/platform/script-loader.service';
import { GiftCardBillingInfo, GiftCardPaymentInfo } from '@app/records/gift-card-order';
import { HostedCardFields } from '@sample-backend/payments/script/hosted-card-fields';
import { startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { firstValueFrom } from 'rxjs';
import { CardVaultService } from './card-vault.service';

const payment = { cardName: 'Ana', expirationDate: { month: '12', year: '2040' }, zipCode: 2134 };
const billing = { address: {} } as GiftCardBillingInfo;

async function start(brand = 'solmasa') {
  const library = new HostedCardFields();
  // The service looks for the library on the window right after loading, so the replaced loader
  // puts it there.
  const load = async () => void Object.assign(window, { Spreedly: library });
  const app = await startApp({
    brand,
    providers: [{ provide: ScriptLoaderService, useValue: { load } }],
  });
  hurryTimers();
  const vault = app.inject(CardVaultService);
  const openPage = async (number: string) => {
    // The two elements must exist before drawFields, which draws into them by id. The number's
    // iframe comes first, then the CVV's.
    document.body.innerHTML = '<div id="spreedly-number"></div><div id="spreedly-cvv"></div>';
    await firstValueFrom(vault.drawFields());
    for (const [index, text] of [number, '123'].entries()) {
      document.querySelectorAll('iframe')[index].contentDocument!.querySelector('input')!.value = text;
    }
  };
  const tokenize = () => vault.tokenize(payment as GiftCardPaymentInfo, billing);
  return { library, vault, openPage, tokenize };
}

it('makes a token of the typed card, or says what is wrong', async () => {
  const { library, openPage, tokenize } = await start();
  await expect(tokenize()).rejects.toThrow('still loading');
  await openPage('4242424242424241');
  await expect(tokenize()).rejects.toThrow('Your card number is not complete, or not right.');
  await openPage('4242424242424242');
  const ask = vi.spyOn(library, 'tokenizeCreditCard');
  expect(await tokenize()).toMatch(/-4242$/);
  // The form's number 2134 has lost its leading zero, and the service pads it to five digits.
  expect(ask).toHaveBeenCalledWith(expect.objectContaining({ zip: '02134', month: '12', year: '2040' }));
});

it('takes no cards for a brand without a key for the vault', async () => {
  const { vault, tokenize } = await start('solmasa-joining');
  await firstValueFrom(vault.drawFields());
  // The missing key is checked before the missing fields, so this message comes instead of "still
  // loading".
  await expect(tokenize()).rejects.toThrow('Cards can’t be taken right now.');
});

it('answers only the page that is open, once', async () => {
  const { library, vault, openPage, tokenize } = await start();
  const listen = vi.spyOn(library, 'on');
  const heard: string[] = [];
  await openPage('4242424242424242');
  // Not awaited, since leaveFields drops the attempt and this promise never settles.
  void tokenize().then(() => heard.push('first page'));
  vault.leaveFields();
  await openPage('4242424242424242');
  await tokenize().then(() => heard.push('second page'));
  expect(heard).toEqual(['second page']);
  // The service keeps the library after the first load, so opening a second page adds no second
  // handler.
  expect(listen.mock.calls.filter(([event]) => event === 'paymentMethod')).toHaveLength(1);
});

it('never takes the late token of one card for the next one', async () => {
  const { library, openPage, tokenize } = await start();
  await openPage('4242424242424242');
  // The first request is swallowed, so no event answers it and the time limit has to end the
  // attempt.
  const ask = vi.spyOn(library, 'tokenizeCreditCard').mockImplementationOnce(async () => {});
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  const unanswered = tokenize();
  vi.advanceTimersByTime(patience);
  vi.useRealTimers();
  await expect(unanswered).rejects.toThrow('could not be checked');
  const [number] = document.querySelectorAll('iframe');
  // Giving up draws the fields again, which empties them. The next attempt reaches the real
  // library and fails for lack of a number.
  expect(number.contentDocument!.querySelector('input')!.value).toBe('');
  await expect(tokenize()).rejects.toThrow('not complete');
  expect(ask).toHaveBeenCalledTimes(2);
});
