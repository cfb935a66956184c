/*
 * Draws a card form of four inputs on one line and turns it into an Olo Pay payment method.
 * `create` builds the frame and must run before `createPaymentMethod`, which reads the inputs it
 * stored. While the guest types, `write` brings the value into groups and the focus moves on when
 * a field is full. Wrong input doesn't reject the promise: it comes back as `error` with a message
 * for the guest.
 */
import type { OloPayCard, OloPayResult } from '@app/integrations/olo-pay/olo-pay-library';
import { toToken } from './card-token';

/**
 * The order here is the order on the line and the one in which the focus moves. `digits` is how
 * many digits a field takes, `group` how many stand together, and `width` is in em.
 */
const fields = [
  {
    name: 'number',
    label: 'Card number',
    placeholder: '1234 1234 1234 1234',
    width: 11,
    digits: 16,
    group: 4,
  },
  { name: 'expiry', label: 'Expiration date', placeholder: 'MM / YY', width: 4.5, digits: 4, group: 2 },
  { name: 'cvv', label: 'Security code', placeholder: 'CVC', width: 3, digits: 3, group: 3 },
  { name: 'zip', label: 'ZIP code', placeholder: 'ZIP', width: 4.5, digits: 5, group: 5 },
] as const;

type FieldName = (typeof fields)[number]['name'];

/** The fields are in a frame, so that the page can't read them or notice what the guest types. */
export class SingleLineCard implements OloPayCard {
  private inputs?: Record<FieldName, HTMLInputElement>;

  create({ base }: { base: string }, selector: string): void {
    const place = document.querySelector<HTMLElement>(selector);
    if (!place) throw new Error(`There is no place for the card: ${selector}`);
    // `classList.add` refuses a name that contains a space, so a `base` with several classes is
    // split first.
    place.classList.add(...base.split(' '));

    const frame = document.createElement('iframe');
    frame.title = 'Secure card payment input frame';
    frame.style.cssText = 'display: block; width: 100%; height: 24px; border: 0';
    place.replaceChildren(frame);

    const { body, head } = frame.contentDocument!;
    head.innerHTML = `<style>
      body { display: flex; gap: 8px; margin: 0; overflow: hidden; font: 16px system-ui }
      input { flex: none; border: 0; padding: 0; outline: 0; font: inherit; height: 24px; background: none }
      input:first-child { flex-grow: 1 }
      input.wrong { color: #c5221f }
    </style>`;
    const inputs = fields.map((field) => toInput(frame.contentDocument!, field));
    body.append(...inputs);
    inputs.forEach((input, index) =>
      input.addEventListener('input', () => {
        write(input, fields[index]);
        // The number field is full at 19 characters, spaces included. The ZIP field has no limit,
        // so its `maxLength` is -1 and doesn't match; it is the last field anyway.
        if (input.value.length === input.maxLength) inputs[index + 1]?.focus();
      }),
    );
    // The keys are the `name` values from `fields`, which `toInput` has set on the inputs.
    this.inputs = Object.fromEntries(inputs.map((input) => [input.name, input])) as typeof this.inputs;
  }

  async createPaymentMethod(): Promise<OloPayResult> {
    const { number, expiry, cvv, zip } = this.inputs!;
    // "04 / 27" gives month 04 and year 27. With just "04" there is no separator, the year is
    // empty and `toToken` refuses the date.
    const [month, year = ''] = expiry.value.split(' / ');
    try {
      const { id, brand, lastFour } = await toToken({ number: number.value, month, year, cvv: cvv.value });
      // Five digits, or seven characters such as "K1A 0B1". This comes after `toToken`, so the
      // guest hears of a wrong card first.
      if (!/^(\d{5}|.{7})$/.test(zip.value)) throw new Error('Your ZIP code is not complete.');
      return {
        paymentMethod: {
          id,
          card: {
            brand,
            last4: lastFour,
            exp_month: Number(month),
            exp_year: 2000 + Number(year),
            wallet: null,
          },
          billing_details: { address: { postal_code: zip.value } },
        },
      };
    } catch (error) {
      return { error: { message: (error as Error).message } };
    }
  }
}

function toInput(
  page: Document,
  { name, label, placeholder, width, digits, group }: (typeof fields)[number],
) {
  const input = page.createElement('input');
  // 16 digits in groups of 4 have 4 - 1 = 3 gaps.
  const gaps = Math.ceil(digits / group) - 1;
  const inputMode = name === 'zip' ? 'text' : 'numeric';
  Object.assign(input, { name, placeholder, ariaLabel: label, inputMode, autocomplete: 'off' });
  // The limit counts the separators too: 16 + 3 = 19 for the number, and 4 + 3 = 7 for the date,
  // whose separator has three characters. The ZIP field gets none, as a Canadian code is longer
  // than its five digits.
  if (name !== 'zip') input.maxLength = digits + gaps * (name === 'expiry' ? 3 : 1);
  input.style.width = `${width}em`;
  return input;
}

/** Writes the digits in groups, as on the card. Only postal codes of Canada begin with a letter: "K1A 0B1". */
function write(input: HTMLInputElement, { name, group, digits }: (typeof fields)[number]): void {
  if (name === 'zip' && /^\s*[a-z]/i.test(input.value)) {
    const typed = input.value.toUpperCase().replaceAll(/[^A-Z\d]/g, '');
    // "k1a0b1" becomes "K1A 0B1". With three characters or fewer the second part is empty, and
    // `trim` removes the space that is left.
    input.value = `${typed.slice(0, 3)} ${typed.slice(3, 6)}`.trim();
    return;
  }
  const typed = input.value.replaceAll(/\D/g, '').slice(0, digits);
  // "1226" gives "12" and "26", joined to "12 / 26". An empty field has no match, hence the empty
  // list.
  const groups = typed.match(new RegExp(`.{1,${group}}`, 'g')) ?? [];
  input.value = groups.join(name === 'expiry' ? ' / ' : ' ');
}
