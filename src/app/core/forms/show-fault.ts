/** Focuses the first invalid field once it is marked. `frame` selects the element around the form. */
export function showFault(frame: string): void {
  setTimeout(() => {
    // Hidden fields can't be filled in.
    const wrong = [...document.querySelectorAll<HTMLElement>(`${frame} [aria-invalid="true"]`)].filter(
      (each) => !each.closest('[inert], [hidden]'),
    );
    // A group can be invalid because of a field in it; then that field gets the focus.
    const field = wrong.find((each) => !wrong.some((other) => other !== each && each.contains(other)));
    field?.focus({ preventScroll: true });
    field?.scrollIntoView({ behavior: 'smooth', block: 'center' });
  });
}
