/*
 * Checks which sentence each operation of the error service gives for a failure. The helpers build
 * failed requests, some of them marked with the refusal that a vendor's own reader finds in the
 * answer, so service and readers are tested together. One table pairs operations with failures and
 * texts, and a second passes a ProviderError to each operation.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { readRefusal as readOloRefusal } from '@app/integrations/olo/olo-refusals';
import { readRefusal as readPaytronixRefusal } from '@app/integrations/paytronix/paytronix-errors';
import { ProviderError } from '@app/records/provider-error';
import { markRefusal } from '@app/records/refusal';
import { ErrorService } from './error.service';

/**
 * getProvider answers with a shape instead of a sentence, so the tables can't use it.
 */
type Operation = Exclude<keyof ErrorService, 'getProvider'>;

/**
 * With both num and message, failureShape() takes this for 'olo', so its text is found without a
 * refusal mark.
 */
const olo = { num: 200, message: 'Olo says no.' };
const failed = (status: number, error: unknown = null) => new HttpErrorResponse({ status, error });
/**
 * The rows below rely on the reader to make 'no-sign-ups' of code 6 and 'closed' of num 218.
 */
const refusedByOlo = (status: number, answer: object) => {
  const failure = failed(status, answer);
  return markRefusal(failure, readOloRefusal(failure));
};
/**
 * The reader also translates the fields: 'mobilePhone' must come out as 'phone number', since the
 * service only joins the details.
 */
const conflict = (...conflictingFields: string[]) => {
  const answer = { result: 'uniquenessConflict', conflictingFields };
  return markRefusal(failed(409, answer), readPaytronixRefusal(answer));
};

describe('ErrorService', () => {
  // The status matters as much as the answer: for loginError the same Olo answer gives the
  // vendor's words at 400, the password sentence at 401 and the general one at 500.
  it.each<[Operation, string, Error | HttpErrorResponse, string | RegExp]>([
    ['loginError', 'the vendor’s message', failed(400, olo), 'Olo says no.'],
    ['loginError', 'a wrong password', failed(401, olo), /^The username and\/or password/],
    ['loginError', 'any other failure', failed(500, olo), /^Error logging in\./],

    ['registerError', 'an unreachable server', failed(404, olo), /^Cannot reach login server\./],
    ['registerError', 'a full program', refusedByOlo(403, { code: 6 }), /order as a guest\.$/],
    ['registerError', 'a refusal without reason', failed(422), /^An account with this info already exists\./],
    [
      'registerError',
      'two taken fields',
      conflict('email', 'mobilePhone'),
      /account: email address, phone number$/,
    ],
    [
      'registerError',
      'a taken field without name',
      conflict('username', 'email'),
      /account: , email address$/,
    ],
    [
      'registerError',
      'rewards that need a location',
      new Error('Please select a location to see your rewards.'),
      '',
    ],
    [
      'registerError',
      'the same from a provider',
      new ProviderError('Please select a location to see your rewards.'),
      'Please select a location to see your rewards.',
    ],

    ['checkoutError', 'the vendor’s message', failed(502, olo), 'Olo says no. 502'],
    ['checkoutError', 'a server that is down', failed(500), /please contact us\. 500$/],
    ['checkoutError', 'a lost connection', failed(0), /please contact us\.$/],
    [
      'checkoutError',
      'a declined card',
      new Error('This transaction has been declined.'),
      /your card may have been declined .* contact the store\.$/,
    ],

    [
      'rewardApplyError',
      'a closed store',
      refusedByOlo(400, { ...olo, num: 218 }),
      /^The store is currently/,
    ],
    ['rewardApplyError', 'the vendor’s message', failed(400, olo), 'Olo says no.'],
    ['productError', 'an unreachable server', failed(404, olo), /^Cannot reach ordering server\./],
    ['locationRewardsError', 'any failure', failed(500), 'Please select a location to see your rewards'],
    ['giftCardError', 'the vendor’s message', failed(400, olo), /^There was an error processing your gift/],
  ])('%s: %s', (operation, _case, error, text) => {
    // Strings are compared whole, so '' demands silence, while a pattern fixes only the telling
    // part of a long sentence.
    const shown = new ErrorService()[operation](error);
    if (typeof text === 'string') expect(shown).toBe(text);
    else expect(shown).toMatch(text);
  });

  it.each<Operation>([
    'loginError',
    'registerError',
    'checkoutError',
    'rewardApplyError',
    'productError',
    'giftCardError',
    'locationRewardsError',
  ])('%s leaves a message as it is that is written for the guest', (operation) => {
    // This error carries no status, so checkoutError must not append anything either.
    const message = 'Your order has expired. Please start a new one.';
    expect(new ErrorService()[operation](new ProviderError(message))).toBe(message);
  });
});
