/*
 * Shows a wallet as a dialog at the bottom of the page, in which the guest picks a test card and
 * pays or cancels. Paying makes a token and hands it to `onPayment`, while the dialog stays open.
 * The caller then ends it with the returned `finish`, which shows the outcome for a moment.
 * Closing the dialog removes it from the page.
 */
import { newTokenID, pause } from './card-token';

export interface WalletPayment {
  id: string;
  brand: string;
  lastFour: string;
  zip: string;
}

interface Sheet {
  title: string;
  lines: { label: string; amount: number }[];
  total: { label: string; amount: number };
  /** Called once for each payment, although wallets sometimes report a payment twice. */
  onPayment(payment: WalletPayment): void;
  /**
   * Called if the sheet closes before the guest has pressed Pay. Once a payment has begun it isn't
   * called, even if that payment fails.
   */
  onClose?(): void;
}

/**
 * The keys are the last four digits, which go into the token, and the first word of each name is
 * the card's brand.
 */
const cards = {
  '4242': 'Visa •••• 4242',
  '0002': 'Visa •••• 0002, which is declined',
  '4444': 'Mastercard •••• 4444, told twice',
};

/** Opens a wallet in front of the page. It stays until `finish` tells it how the payment went. */
export function openWalletSheet({ title, lines, total, onPayment, onClose }: Sheet) {
  const dialog = document.createElement('dialog');
  dialog.style.cssText =
    'box-sizing: border-box; width: min(100%, 380px); max-width: none; margin: auto auto 0; padding: 24px; border: 0; border-radius: 16px 16px 0 0; background: #fff; color: #222; font: 16px system-ui';
  dialog.innerHTML = `
    <form style="display: grid; grid-template-columns: minmax(0, 1fr); gap: 16px">
      <strong></strong>
      <table style="width: 100%"></table>
      <select aria-label="Card" style="padding: 12px; font: inherit"></select>
      <button style="padding: 12px; border: 0; border-radius: 8px; background: #000; color: #fff; font: inherit">Pay</button>
      <button type="button" style="padding: 12px; border: 0; background: none; font: inherit">Cancel</button>
    </form>`;
  const find = <T extends HTMLElement>(selector: string) => dialog.querySelector<T>(selector)!;
  const select = find<HTMLSelectElement>('select');
  const [pay, cancel] = dialog.querySelectorAll('button');

  find('strong').textContent = title;
  // The total becomes the last row. Amounts are in cents, so 1250 is shown as $12.50.
  for (const { label, amount } of [...lines, total]) {
    const row = find<HTMLTableElement>('table').insertRow();
    row.insertCell().textContent = label;
    row.insertCell().textContent = `$${(amount / 100).toFixed(2)}`;
    row.lastElementChild!.setAttribute('align', 'right');
  }
  // `Object.entries` puts number-like keys first, and "0002" isn't one because of its zeros. The
  // list therefore reads 4242, 4444, 0002, with 4242 chosen at the start.
  select.append(...Object.entries(cards).map(([lastFour, name]) => new Option(name, lastFour)));

  let isPaid = false;
  dialog.addEventListener('close', () => {
    dialog.remove();
    if (!isPaid) onClose?.();
  });
  cancel.addEventListener('click', () => dialog.close());
  find('form').addEventListener('submit', async (event) => {
    event.preventDefault();
    // Set before the wait, so that closing the dialog from now on doesn't count as cancelling.
    isPaid = true;
    // Prevents a second payment and a change of card, which is read after the wait.
    pay.disabled = cancel.disabled = select.disabled = true;
    pay.textContent = 'Processing…';
    await pause(800);
    const lastFour = select.value;
    const brand = cards[lastFour as keyof typeof cards].split(' ')[0];
    const payment = { id: newTokenID(lastFour), brand, lastFour, zip: '43215' };
    onPayment(payment);
    // The second report has the same id, by which a receiver can recognise it.
    if (lastFour === '4444') onPayment(payment);
  });

  document.body.append(dialog);
  dialog.showModal();
  return {
    async finish(isSuccess: boolean): Promise<void> {
      pay.textContent = isSuccess ? 'Done ✓' : 'The payment was not completed';
      await pause(700);
      dialog.close();
    },
  };
}
