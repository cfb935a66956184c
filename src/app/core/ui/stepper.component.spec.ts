/*
 * Runs the stepper inside a small host component, the way a page uses it: the host's signals feed
 * the bounds, and the two-way count returns through the host. A test sets the signals, waits until
 * the page is stable, clicks, and reads the host's count. The later tests cover taps that come
 * faster than the page renders, and a clock under the test's control.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { StepperComponent } from './stepper.component';

@Component({
  imports: [StepperComponent],
  template: `<app-stepper
    label="Cornbread"
    [(count)]="count"
    [min]="min()"
    [max]="max()"
    [least]="least()"
  />`,
})
class BasketComponent {
  readonly count = signal(0);
  readonly min = signal(1);
  readonly max = signal(Infinity);
  readonly least = signal(1);
}

type Numbers = Record<'count' | 'min' | 'max', number> & { least?: number };

// The button's label is part of what is tested: if the stepper showed "One less" where "Remove" is
// expected, the query would find nothing and the click would throw. At a limit the button is only
// `aria-disabled`, so the click still arrives and `step` has to refuse it. With a least number of
// 4, the steps from 4 to 3 and from 0 to 1 become 0 and 4.
it.each<[string, Numbers, string, number]>([
  ['counts up', { count: 2, min: 1, max: 3 }, 'One more', 3],
  ['stops at the maximum', { count: 3, min: 1, max: 3 }, 'One more', 3],
  ['counts down', { count: 5, min: 4, max: 9 }, 'One less', 4],
  ['stops at the minimum', { count: 4, min: 4, max: 9 }, 'One less', 4],
  ['takes the last one away', { count: 1, min: 0, max: 9 }, 'Remove', 0],
  ['takes the last four away together', { count: 4, min: 0, max: 9, least: 4 }, 'Remove', 0],
  ['begins with four', { count: 0, min: 0, max: 9, least: 4 }, 'One more', 4],
])('%s', async (_case, { count, min, max, least = 1 }, button, result) => {
  const fixture = TestBed.createComponent(BasketComponent);
  const basket = fixture.componentInstance;
  basket.count.set(count);
  basket.min.set(min);
  basket.max.set(max);
  basket.least.set(least);
  await fixture.whenStable();
  fixture.nativeElement.querySelector(`[aria-label="${button}"]`).click();
  await fixture.whenStable();
  expect(basket.count()).toBe(result);
  expect(fixture.nativeElement.querySelector('output').textContent).toBe(`${result}`);
});

it('counts each of several taps before the page shows the first one', async () => {
  const fixture = TestBed.createComponent(BasketComponent);
  const basket = fixture.componentInstance;
  basket.count.set(1);
  await fixture.whenStable();
  const plus = fixture.nativeElement.querySelector('[aria-label="One more"]');
  // Nothing renders between these clicks, so the stepper's input still says 1 at the second. Only
  // the remembered tap, 2, leads to 3.
  plus.click();
  plus.click();
  await fixture.whenStable();
  expect(basket.count()).toBe(3);

  // After rendering, the remembered tap must be gone, or plus would count on from 3 instead of 7.
  basket.count.set(7);
  await fixture.whenStable();
  plus.click();
  expect(basket.count()).toBe(8);
});

it('lets no double tap on minus throw the thing away', async () => {
  let time = 1000;
  vi.spyOn(performance, 'now').mockImplementation(() => time);
  const fixture = TestBed.createComponent(BasketComponent);
  const basket = fixture.componentInstance;
  basket.count.set(2);
  basket.min.set(0);
  await fixture.whenStable();
  const counts: number[] = [];
  // The taps come at 1000, 1300 and 1700. The second falls on the bin too soon and is ignored
  // without becoming the last minus, so the third is measured from the first, 700 ms earlier, and
  // removes.
  for (const pause of [0, 300, 400]) {
    time += pause;
    // Taken by position, as the label of this button changes from "One less" to "Remove" on the
    // way.
    fixture.nativeElement.querySelector('button').click();
    await fixture.whenStable();
    counts.push(basket.count());
  }
  expect(counts).toEqual([1, 1, 0]);
});
