/** The buttons on the page that shows the card reader. */
export const presses = [
  'card',
  'declined card',
  'cancel',
  'lost reader',
  'lost answer',
  'slow bank',
] as const;
export type Press = (typeof presses)[number];

/** After this many milliseconds a card is shown, or a lost reader is found again. */
const cardAfter = 4000;
const readerAfter = 10_000;
/** A slow bank needs as long for a payment. */
const bankAfter = 8000;

/** The card reader beside a kiosk, and the till behind it. */
export class PinPad {
  /** The amount that the reader asks for; null if it asks for none. */
  cents: number | null = null;
  /** Payments in cents by their number. Those that were given back are removed. */
  readonly till = new Map<string, number>();
  /** The next payment goes through, but the kiosk gets no answer. */
  losesAnswer = false;

  private isBankSlow = false;
  private nextPress: Press | null = null;
  private answer: ((press: Press | null) => void) | null = null;
  private lostUntil = 0;
  private count = 0;

  get isThere(): boolean {
    return Date.now() > this.lostUntil;
  }

  /**
   * Answers null if the kiosk has cancelled the sale. Without a press, a good card is shown after some
   * seconds.
   */
  async askForCard(cents: number): Promise<Press | null> {
    this.end();
    if (!this.isThere) return 'lost reader';
    const press = this.nextPress ?? (await this.waitForPress(cents));
    if (press === this.nextPress) this.nextPress = null;
    this.losesAnswer = press === 'lost answer';
    this.isBankSlow = press === 'slow bank';
    if (press === 'lost reader') this.lostUntil = Date.now() + readerAfter;
    return press;
  }

  /** If the reader isn't asking for a card, the press counts for the next sale. */
  press(press: Press): void {
    if (this.answer) this.answer(press);
    else this.nextPress = press;
  }

  end(): void {
    this.answer?.(null);
  }

  async take(cents: number, id = `sale-${++this.count}`): Promise<string> {
    if (this.isBankSlow) await new Promise((resolve) => setTimeout(resolve, bankAfter));
    this.till.set(id, cents);
    return id;
  }

  private waitForPress(cents: number): Promise<Press | null> {
    this.cents = cents;
    return new Promise((resolve) => {
      const timer = setTimeout(() => this.answer?.('card'), cardAfter);
      this.answer = (press) => {
        clearTimeout(timer);
        this.answer = this.cents = null;
        resolve(press);
      };
    });
  }
}
