/*
 * Draws a link-like button that flips a two-way bound flag. The flag belongs to the parent, which
 * passes it on to whatever has to react, so no input field is touched here. Title, pressed state
 * and icon all follow from it.
 */
import { Component, input, model } from '@angular/core';

/** Lets guests read the password that they type. */
@Component({
  selector: 'app-show-password',
  template: `
    <button
      type="button"
      class="btn btn-link"
      [title]="isShown() ? 'Hide Password' : 'Show Password'"
      [attr.aria-pressed]="isShown()"
      (click)="isShown.set(!isShown())"
    >
      <i class="bi {{ isShown() ? shownIcon() : hiddenIcon() }}" aria-hidden="true"></i> {{ label() }}
    </button>
  `,
  styles: `
    .btn {
      --bs-btn-padding-x: 0;
      display: flex;
      gap: var(--ov-space-1);
      align-items: center;
    }
  `,
})
export class ShowPasswordComponent {
  readonly isShown = model.required<boolean>();
  readonly label = input('Show Password');
  /**
   * Stands for the state in which the password can be read, so by default the icon is the
   * crossed-out eye.
   */
  readonly shownIcon = input('bi-eye-slash');
  readonly hiddenIcon = input('bi-eye');
}
