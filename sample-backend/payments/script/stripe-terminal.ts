/*
 * Plays Stripe's card reader library in the browser by sending requests to the pin pad's
 * endpoints. `collectPaymentMethod` waits there for a press and remembers it under the payment's
 * id, so that `processPayment` can decline that payment later. Cancelling is a request of its own,
 * which makes the waiting one answer without a press.
 */
import type {
  StripeError,
  StripeIntent,
  StripeReader,
  StripeTerminal,
  StripeTerminalOptions,
} from '@app/core/platform/stripe-terminal-library';
import type { Press } from '../../pin-pad/pin-pad';

/** The only card reader. `/api/scripts/pin-pad.html` shows it. */
const reader: StripeReader = { id: 'sample-reader' };

/**
 * Presses that end the collecting with an error. A declined card isn't among them, because it is
 * read normally and refused in `processPayment`.
 */
const errors: Partial<Record<Press, StripeError>> = {
  cancel: { code: 'canceled', message: 'Action canceled' },
  'lost reader': { code: 'terminal_reader_offline', message: 'The reader cannot be reached.' },
};

const ask = async (path: string, body?: object) => {
  const answer = await fetch(new URL(`/api/pin-pad${path}`, location.href), {
    method: body ? 'POST' : 'GET',
    body: body && JSON.stringify(body),
  });
  // A 204 has no body, and `json()` would fail on it.
  return answer.status === 204 ? {} : answer.json();
};

/**
 * Belongs to the page, while `cards` belongs to one terminal from `create`.
 */
let isCollecting = false;

function create({
  onFetchConnectionToken,
  onUnexpectedReaderDisconnect,
}: StripeTerminalOptions): StripeTerminal {
  const cards = new Map<string, Press>();

  return {
    async discoverReaders() {
      await onFetchConnectionToken();
      return (await ask('')).isThere ? { discoveredReaders: [reader] } : {};
    },
    async connectReader(chosen) {
      return (await ask('')).isThere ? { reader: chosen } : { error: errors['lost reader'] };
    },
    disconnectReader: async () => ({}),
    getPaymentStatus: () => (isCollecting ? 'waiting_for_input' : 'ready'),
    async collectPaymentMethod(secret) {
      // The secret carries the amount: "pi_1_secret_500" gives the id "pi_1" and 500 cents.
      const [id, cents] = secret.split('_secret_');
      isCollecting = true;
      const { press }: { press: Press | null } = await ask('/card', { cents: Number(cents) });
      isCollecting = false;
      if (!press) return { error: { code: 'canceled', message: 'The payment was canceled by the kiosk.' } };
      // A lost reader is reported in two ways, first to this handler and then as the error that
      // the call returns.
      if (press === 'lost reader') onUnexpectedReaderDisconnect({});
      if (errors[press]) return { error: errors[press] };
      cards.set(id, press);
      return { paymentIntent: { id } };
    },
    async cancelCollectPaymentMethod() {
      await ask('/end', {});
      return {};
    },
    async processPayment(paymentIntent: StripeIntent) {
      const { id } = paymentIntent;
      if (cards.get(id) === 'declined card') {
        return { error: { code: 'card_declined', message: 'Your card was declined.' } };
      }
      return { paymentIntent };
    },
    setReaderDisplay: async () => ({}),
    clearReaderDisplay: async () => ({}),
  };
}

Object.assign(window, { StripeTerminal: { create } });
