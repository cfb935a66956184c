let presses = 0;

/**
 * Presses the button as a guest does who means it again, a second after the last time. Two calls of `click()`
 * can be a double tap, of which a busy button takes only the first. With 2 `taps` this is one for certain.
 */
export function pressAgain(button: HTMLElement, taps = 1): void {
  const time = performance.now() + 1000 * ++presses;
  const clock = vi.spyOn(Event.prototype, 'timeStamp', 'get').mockReturnValue(time);
  try {
    for (let tap = 0; tap < taps; tap++) button.click();
  } finally {
    clock.mockRestore();
  }
}
