/** Leads to the first field that is wrong, as soon as it says so. `frame` selects what holds the form. */
export function showFault(frame: string): void {
  setTimeout(() => {
    const field = document.querySelector<HTMLElement>(`${frame} [aria-invalid="true"]`);
    field?.focus({ preventScroll: true });
    field?.scrollIntoView({ behavior: 'smooth', block: 'center' });
  });
}
