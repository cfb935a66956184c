/*
 * Puts a `requestToken` function on the window that reads a card from a form of the page, lets
 * `toToken` check it, and hands the callback either a token or an error message.
 */
import { toToken } from './card-token';

type Answer = { Token: string } | { Error: string };

Object.assign(window, { DatacapWebToken: { requestToken } });

/** Reads the card from the marked inputs of the form. */
async function requestToken(
  webToken: string,
  formID: string,
  callback: (answer: Answer) => void,
): Promise<void> {
  const form = document.getElementById(formID);
  // A missing form, a missing input and a disabled one read as an empty string.
  const read = (mark: string) =>
    form?.querySelector<HTMLInputElement>(`[data-token="${mark}"]:enabled`)?.value.trim() ?? '';
  try {
    if (!webToken) throw new Error('Missing token key.');
    const token = await toToken({
      number: read('card_number'),
      month: read('exp_month'),
      year: read('exp_year'),
      cvv: read('cvv'),
    });
    callback({ Token: token.id });
  } catch (error) {
    callback({ Error: (error as Error).message });
  }
}
