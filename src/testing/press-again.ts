let presses = 0;

/**
 * Presses the button as a guest does who means it again, a second after the last time. Two calls of `click()`
 * can be a double tap, of which a busy button takes only the first.
 */
export function pressAgain(button: HTMLElement): void {
  const time = performance.now() + 1000 * ++presses;
  const clock = vi.spyOn(Event.prototype, 'timeStamp', 'get').mockReturnValue(time);
  try {
    button.click();
  } finally {
    clock.mockRestore();
  }
}
