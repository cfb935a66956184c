/*
 * Draws inputs for the card number and the security code, and turns what they hold into a token on
 * request. `init` must run first, because `setStyle` and `tokenizeCreditCard` use the inputs that
 * it creates. Results aren't returned: `tell` hands them to the handlers registered with `on`,
 * under the events `ready`, `paymentMethod` and `errors`.
 */
import type { CardDetails, CardVaultLibrary } from '@app/core/payment/card-vault-library';
import { toToken } from './card-token';

type Field = 'number' | 'cvv';
type Handler = (answer: never) => void;

const labels = { number: 'Card number', cvv: 'Security code' };

/** Two fields, each in a frame of its own, so that the page can't read them. */
export class HostedCardFields implements CardVaultLibrary {
  /**
   * `init` leaves these in place, so handlers stay registered when the fields are drawn again.
   */
  private readonly handlers: [event: string, handler: Handler][] = [];
  private inputs: Partial<Record<Field, HTMLInputElement>> = {};

  init(_environmentKey: string, { numberEl, cvvEl }: { numberEl: string; cvvEl: string }): void {
    this.inputs = { number: draw(numberEl, 'number'), cvv: draw(cvvEl, 'cvv') };
    // Told before `init` returns, so a handler for `ready` must be registered earlier.
    this.tell('ready');
  }

  on(event: string, handler: Handler): void {
    this.handlers.push([event, handler]);
  }

  setStyle(field: Field, css: string): void {
    this.inputs[field]!.style.cssText = css;
  }

  async tokenizeCreditCard({ month, year }: CardDetails): Promise<void> {
    // `init` puts a new object into `this.inputs`, so comparing with this one after the wait shows
    // whether the fields were replaced meanwhile.
    const { inputs } = this;
    // Fields that have been replaced are gone with their frames, and answer nothing any more.
    const answer = (event: string, content: unknown) => this.inputs === inputs && this.tell(event, content);
    try {
      const { id, lastFour } = await toToken({
        number: inputs.number!.value,
        month,
        year,
        cvv: inputs.cvv!.value,
      });
      // The gift cards' vendor knows refused cards by the token's end.
      answer('paymentMethod', `${id}-${lastFour}`);
    } catch (error) {
      answer('errors', [{ message: (error as Error).message }]);
    }
  }

  private tell(event: string, answer?: unknown): void {
    for (const [name, handler] of this.handlers) if (name === event) handler(answer as never);
  }
}

function draw(id: string, field: Field): HTMLInputElement {
  const frame = document.createElement('iframe');
  frame.title = labels[field];
  frame.style.cssText = 'display: block; width: 100%; height: 24px; border: 0';
  document.getElementById(id)!.replaceChildren(frame);
  // A frame has its blank document only once it is attached to the page, so this must follow
  // `replaceChildren`.
  const { body } = frame.contentDocument!;
  body.style.margin = '0';
  const input = frame.contentDocument!.createElement('input');
  Object.assign(input, { name: field, ariaLabel: labels[field], inputMode: 'numeric', autocomplete: 'off' });
  // 19 characters hold 16 digits and three spaces.
  input.maxLength = field === 'number' ? 19 : 4;
  body.append(input);
  return input;
}
