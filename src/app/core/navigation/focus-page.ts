/**
 * Moves the focus to the page for the keyboard and screen readers, unless something in it already has the
 * focus.
 */
export function focusPage(): void {
  if (document.activeElement === document.body) {
    document.getElementById('main-content')?.focus({ preventScroll: true });
  }
}
