/*
 * Checks with dispatched DOM events which clicks and key presses `ignoreSecondPresses` lets
 * through. One variable serves as the clock for event time stamps and for `performance.now()`, so
 * a test moves time by hand instead of waiting. The tests draw their buttons into the body and
 * read the outcome from a click counter or from what `dispatchEvent` returns, which is false once
 * a press has been prevented.
 */
import { ignoreSecondPresses } from './second-presses';

let time: number;

beforeEach(() => {
  time = 10_000;
  vi.spyOn(Event.prototype, 'timeStamp', 'get').mockImplementation(() => time);
  vi.spyOn(performance, 'now').mockImplementation(() => time);
  // The tests' browser lays nothing out, so everything lies in one place.
  vi.spyOn(document, 'elementFromPoint').mockImplementation(() => document.querySelector('button'));
  ignoreSecondPresses();
});

/** The button's text after each change, which draws a new button. The guest taps 300 ms after the last one. */
it.each([
  { taps: 'a bin, and the next line moves up', labels: ['Remove', 'Remove'], counts: false },
  { taps: 'a button that is busy first', labels: ['Redeem', 'Loading', 'Remove'], counts: false },
  { taps: 'the plus of a line that is renewed', labels: ['One more', 'One more'], counts: true },
])('minds who taps twice: $taps', async ({ labels, counts }) => {
  let taps = 0;
  const draw = (label: string) => {
    document.body.innerHTML = `<button><i></i></button>`;
    const button = document.querySelector('button')!;
    // With this class `closest` finds no button to remember, so a renewed plus isn't taken for a
    // replaced one.
    button.classList.toggle('ov-repeatable', label === 'One more');
    button.onclick = () => taps++;
  };
  const tap = (detail = 1) =>
    document.querySelector('i')!.dispatchEvent(new MouseEvent('click', { bubbles: true, detail }));

  draw(labels[0]);
  tap();
  for (const label of labels.slice(1)) {
    time += 1000;
    draw(label);
    // Mutation observers report in a microtask. Without this turn the replacement would be noticed
    // only after the clock has moved on.
    await Promise.resolve();
  }
  time += 300;
  tap();
  expect(taps).toBe(counts ? 2 : 1);
  // A screen reader presses without a place.
  tap(0);
  // Now 700 ms have passed since the last change. For the bins that makes 1 first tap + 1 without
  // a place + this one = 3.
  time += 400;
  tap();
  expect(taps).toBe(counts ? 4 : 3);
});

it('takes every tap elsewhere, such as two on a plus after a dialog has closed', async () => {
  document.body.innerHTML = '<button>Close</button>';
  const tap = (clientX: number) =>
    document
      .querySelector('button')!
      .dispatchEvent(new MouseEvent('click', { bubbles: true, cancelable: true, detail: 1, clientX }));

  tap(0);
  document.body.innerHTML = '<button>One more</button>';
  await Promise.resolve();
  time += 100;
  // The first tap hits the place of the closed button after 100 ms. The others are 300 pixels
  // away, beyond the limit of 40.
  expect([tap(0), tap(300), tap(300)]).toEqual([false, true, true]);
});

it('lets a key press once, and nothing that has just got the focus by itself', () => {
  document.body.innerHTML = '<button>Add</button><button>Dish</button><textarea></textarea>';
  const [add, dish, text] = document.querySelectorAll<HTMLElement>('button, textarea');
  const isTaken = (key: string, repeat = false) =>
    document.activeElement!.dispatchEvent(
      new KeyboardEvent('keydown', { key, repeat, bubbles: true, cancelable: true }),
    );

  add.focus();
  expect([isTaken('Enter'), isTaken('Enter', true), isTaken('Enter')]).toEqual([true, false, true]);
  dish.focus();
  expect([isTaken('Enter'), isTaken(' ')]).toEqual([false, false]);
  time += 400;
  expect(isTaken('Enter')).toBe(true);

  // Tab clears what was pressed last, so the next button may be pressed at the very moment it gets
  // the focus.
  isTaken('Tab');
  add.focus();
  expect(isTaken('Enter')).toBe(true);
  text.focus();
  // Here Enter and the space bar are typing, so even held keys get through.
  expect([isTaken('Enter'), isTaken('Enter', true), isTaken(' ', true)]).toEqual([true, true, true]);
});
