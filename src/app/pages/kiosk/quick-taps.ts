const enough = 7;
const milliseconds = 3000;

/** The staff's way to a kiosk's configuration: so many taps on the logo, so quickly, happen to no guest. */
export class QuickTaps {
  private taps: number[] = [];

  /** Whether this one was the last of the series. */
  add(now = Date.now()): boolean {
    this.taps = [...this.taps.filter((time) => now - time < milliseconds), now];
    if (this.taps.length < enough) return false;
    this.taps = [];
    return true;
  }
}
