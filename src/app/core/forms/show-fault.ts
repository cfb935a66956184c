/** Leads to the first field that is wrong, as soon as it says so. `frame` selects what holds the form. */
export function showFault(frame: string): void {
  setTimeout(() => {
    // What is folded away is not asked for.
    const wrong = [...document.querySelectorAll<HTMLElement>(`${frame} [aria-invalid="true"]`)].filter(
      (each) => !each.closest('[inert], [hidden]'),
    );
    // A group can be wrong as a whole, or for a field in it.
    const field = wrong.find((each) => !wrong.some((other) => other !== each && each.contains(other)));
    field?.focus({ preventScroll: true });
    field?.scrollIntoView({ behavior: 'smooth', block: 'center' });
  });
}
