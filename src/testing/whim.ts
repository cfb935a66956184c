/** Chooses by chance, but in every run the same. */
export class Whim {
  constructor(private state = 2026) {}

  below(count: number): number {
    return (this.state = (this.state * 48271) % 2147483647) % count;
  }

  oneOf<T>(list: T[]): T {
    return list[this.below(list.length)];
  }
}
