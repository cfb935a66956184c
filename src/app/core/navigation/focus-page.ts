/** The keyboard and screen readers go on at the page, unless something there has the focus already. */
export function focusPage(): void {
  if (document.activeElement === document.body) {
    document.getElementById('main-content')?.focus({ preventScroll: true });
  }
}
