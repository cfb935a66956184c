/*
 * Tests the card form from loading its script to the charge that `prepare` returns. `showForm`
 * starts the app with a replaced script loader, so each test decides whether the script works,
 * fails to load or never answers. The inputs are filled directly in the page, where the script
 * reads them.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { patience } from '@app/core/network/timely-fetch';
import { CardPage } from '@app/core/payment/card-page';
import { ScriptLoaderService } from '@app/core/platform/script-loader.service';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { environment } from '@environments/environment';
import { answerNext } from '@testing/answer-next';
import { startApp } from '@testing/start-app';
import { hurryTimers } from '@testing/timers';
import { DatacapFormComponent } from './datacap-form.component';

/**
 * Has the two signals that the form's template reads from `CardPage`.
 */
const page = {
  hasNewCard: signal(true),
  zip: signal({ label: 'Zip Code', mask: '00000', placeholder: '', inputMode: 'numeric' }),
};
/**
 * Takes the place of the script's token request: it moves the mocked clock on by `patience` and
 * never hands over a token.
 */
const waitInVain = () => vi.advanceTimersByTime(patience);
const sampleScript = async () => void (await import('@sample-backend/payments/script/datacap'));

/**
 * The answer with the settings is queued before the app starts, since the form begins to load its
 * script as soon as it is created.
 */
async function showForm(load: () => Promise<void>, sandbox_mode = false) {
  const settings = { web_token: 'key', sandbox_mode };
  await answerNext({ call: 'datacap_config', status: 200, body: { data: settings } });
  const providers = [
    { provide: ScriptLoaderService, useValue: { load } },
    { provide: CardPage, useValue: page },
  ];
  await startApp({ providers });
  const { componentInstance, nativeElement } = TestBed.createComponent(DatacapFormComponent);
  // The token request gets only the form's id, so the form has to be part of the document to be
  // found.
  document.body.append(nativeElement);
  // The inputs' masks empty what was typed before they were drawn.
  TestBed.tick();
  // Sets the values without input events. Fields that aren't named keep what they had.
  const type = (card: Record<string, string>) => {
    for (const [name, text] of Object.entries(card)) {
      nativeElement.querySelector(`[data-token="${name}"]`).value = text;
    }
  };
  return { form: componentInstance, type };
}

// The `sandbox_mode` setting chooses between the two script addresses.
it.each([
  [true, environment.datacapTestScript],
  [false, environment.datacapScript],
])('loads Datacap’s script with the form; tried out: %s', async (isTrial, script) => {
  const load = vi.fn(async () => {});
  await showForm(load, isTrial);
  await vi.waitFor(() => expect(load).toHaveBeenCalledWith(script));
});

it('makes a token of each attempt, or asks to check the card', async () => {
  const { form, type } = await showForm(sampleScript);
  hurryTimers();
  type({ card_number: '4242424242424242', exp_month: '12', exp_year: '2040', cvv: '123' });
  expect(await form.prepare()).toEqual({
    paymentType: PaymentMethodType.creditCard,
    token: expect.stringContaining('4242'),
    cardLastFour: '4242',
  });
  // Only the last digit changes, which breaks the card number's checksum. The other fields still
  // hold the values of the first attempt.
  type({ card_number: '4242424242424241' });
  await expect(form.prepare()).rejects.toThrow('Please check your card information');
});

it.each([
  ['doesn’t load', () => Promise.reject(new Error('offline'))],
  [
    'never answers',
    async () => void Object.assign(window, { DatacapWebToken: { requestToken: waitInVain } }),
  ],
])('lets the guest try again when the script %s', async (_, load) => {
  const { form } = await showForm(load);
  // Mocks the clock only after the form is up, so that the start of the app runs on real time.
  vi.useFakeTimers({ toFake: ['setTimeout'] });
  await expect(form.prepare()).rejects.toThrow('There was an issue processing your payment.');
});
