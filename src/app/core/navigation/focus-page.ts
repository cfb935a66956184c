/**
 * Moves the focus to the page for the keyboard and screen readers, unless something in it already has the
 * focus.
 */
export function focusPage(): void {
  if (document.activeElement === document.body) focusNewPage();
}

/** The same for a page that has just opened, which also takes the focus from the bars. */
export function focusNewPage(): void {
  if (document.activeElement?.closest('main, [role="dialog"], ion-modal')) return;
  document.getElementById('main-content')?.focus({ preventScroll: true });
}
