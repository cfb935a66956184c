/** The text of the open dialog; "" if there is none. */
export function dialogText(): string {
  return document.querySelector('ngb-modal-window')?.textContent ?? '';
}

/** Presses a button of the dialog as soon as it can be pressed. */
export function press(name: string): Promise<void> {
  return vi.waitFor(() => {
    const buttons = [...document.querySelectorAll<HTMLElement>('ngb-modal-window button:not([aria-busy])')];
    buttons.find((button) => [button.textContent?.trim(), button.ariaLabel].includes(name))!.click();
  });
}
