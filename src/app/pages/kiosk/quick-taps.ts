const enough = 7;
const milliseconds = 3000;

/** Staff open a kiosk's configuration with many quick taps on the logo, which no guest does by accident. */
export class QuickTaps {
  private taps: number[] = [];

  /** Answers whether this tap completes the series. */
  add(now = Date.now()): boolean {
    this.taps = [...this.taps.filter((time) => now - time < milliseconds), now];
    if (this.taps.length < enough) return false;
    this.taps = [];
    return true;
  }
}
