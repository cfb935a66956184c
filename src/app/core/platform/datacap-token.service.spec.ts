/*
 * Checks that a token request settles with either a `Token` or an `Error` and never rejects. The
 * first table runs the sample backend's script against a form in the page; the second covers a
 * script that can't be loaded or stays silent.
 */
import { TestBed } from '@angular/core/testing';
import { hurryTimers } from '@testing/timers';
import { DatacapTokenService } from './datacap-token.service';
import { ScriptLoaderService } from './script-loader.service';

const cardForm = (number: string) => `
  <form id="datacap_form">
    <input data-token="card_number" value="${number}" />
    <input data-token="exp_month" value="12" /> <input data-token="exp_year" value="2040" />
    <input data-token="cvv" value="123" />
  </form>`;

// The wrong number differs only in its last digit, which breaks the card number's checksum.
it.each([
  ['a card', cardForm('4242424242424242'), { Token: expect.stringContaining('4242') }],
  ['a wrong number', cardForm('4242424242424241'), { Error: expect.any(String) }],
  ['no form', '', { Error: expect.any(String) }],
])('answers for %s', async (_, page, answer) => {
  hurryTimers();
  document.body.innerHTML = page;
  // Importing the module takes the place of loading the script by its address.
  const load = async () => void (await import('@sample-backend/payments/script/datacap'));
  TestBed.configureTestingModule({ providers: [{ provide: ScriptLoaderService, useValue: { load } }] });
  expect(await TestBed.inject(DatacapTokenService).requestToken('key', 'datacap_form')).toEqual(answer);
});

// The first failure is caught and turned into text. In the second the callback is never called, so
// only the service's timeout can settle the promise.
it.each([
  ['doesn’t load', () => Promise.reject(new Error('offline'))],
  ['never answers', async () => void Object.assign(window, { DatacapWebToken: { requestToken() {} } })],
])('answers an error when the script %s', async (_, load) => {
  hurryTimers();
  TestBed.configureTestingModule({ providers: [{ provide: ScriptLoaderService, useValue: { load } }] });
  expect(await TestBed.inject(DatacapTokenService).requestToken('key', 'form')).toEqual({
    Error: expect.any(String),
  });
});
