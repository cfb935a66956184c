/** What somebody can do at the card reader. */
export const presses = ['card', 'declined card', 'cancel', 'lost reader', 'lost answer'] as const;
export type Press = (typeof presses)[number];

/** How long guests look for their card, and a reader for its network. */
const cardAfter = 4000;
const readerAfter = 10_000;

/** The card reader beside a kiosk, and the till behind it. */
export class PinPad {
  /** What it asks for. */
  cents: number | null = null;
  /** Payments in cents by their number, without those that were given back. */
  readonly till = new Map<string, number>();
  /** The next payment goes through, but the kiosk never hears of it. */
  losesAnswer = false;

  private nextPress: Press | null = null;
  private answer: ((press: Press | null) => void) | null = null;
  private lostUntil = 0;
  private count = 0;

  get isThere(): boolean {
    return Date.now() > this.lostUntil;
  }

  /** Null when the kiosk no longer wants it. Without a press, a good card comes after some seconds. */
  async askForCard(cents: number): Promise<Press | null> {
    this.end();
    if (!this.isThere) return 'lost reader';
    const press = this.nextPress ?? (await this.waitForPress(cents));
    if (press === this.nextPress) this.nextPress = null;
    this.losesAnswer = press === 'lost answer';
    if (press === 'lost reader') this.lostUntil = Date.now() + readerAfter;
    return press;
  }

  /** Counts for the next guest when nobody is asked for a card. */
  press(press: Press): void {
    if (this.answer) this.answer(press);
    else this.nextPress = press;
  }

  end(): void {
    this.answer?.(null);
  }

  take(cents: number, id = `sale-${++this.count}`): string {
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
