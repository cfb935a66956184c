/*
 * Draws a round button with CSS alone. The gradient fills the left half, `right` mirrors that
 * picture, and `whole` fills the circle. The parent sets the class `active`, which changes the
 * colour but not the shape. As the template is empty, a label has to come from the parent, too.
 */
import { Component, input } from '@angular/core';

export type Side = 'left' | 'whole' | 'right';

/** `<button appSide="left" class="active">` draws the side of the product that a topping covers. */
@Component({
  selector: 'button[appSide]',
  template: '',
  styles: `
    :host {
      width: var(--ov-touch);
      aspect-ratio: 1;
      padding: 0;
      border: 2px solid var(--ov-field-border-color);
      border-radius: 50%;
      background: linear-gradient(90deg, var(--side) 50%, transparent 50%);
      /* High-contrast colours would remove the picture of the side. */
      forced-color-adjust: none;

      --side: var(--ov-border-color);
    }

    :host(.active) {
      border-color: var(--ov-accent);

      --side: var(--ov-accent);
    }

    :host(.right) {
      transform: scaleX(-1);
    }

    :host(.whole) {
      background: var(--side);
    }
  `,
  host: { '[class.right]': "appSide() === 'right'", '[class.whole]': "appSide() === 'whole'" },
})
export class SideButtonComponent {
  /**
   * The left side needs no class, as it is the unmirrored default.
   */
  readonly appSide = input.required<Side>();
}
