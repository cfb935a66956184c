/*
 * Draws up to two sign-in buttons and tells the parent of clicks, since the sign-in itself isn't
 * started here. Whether a button is there and whether it is busy comes from the shared
 * AuthService. With no button left, the host takes itself out of the layout, so that it adds no
 * empty gap to a grid around it.
 */
import { Component, inject, input, output } from '@angular/core';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { AuthService } from './auth.service';

/** The ways in without a password, where the brand and the device have them. */
@Component({
  selector: 'app-social-sign-in',
  imports: [BusyButtonComponent],
  template: `
    @if (auth.showFacebookLogin()) {
      <button
        type="button"
        class="btn ov-facebook-btn"
        [appBusy]="auth.facebookLoading()"
        (click)="facebookClick.emit()"
      >
        <i class="bi bi-facebook" aria-hidden="true"></i> Sign In with Facebook
      </button>
    }
    @if (auth.showAppleSignIn() && auth.enableAppleSignIn()) {
      <button
        type="button"
        class="btn ov-apple-btn"
        [appBusy]="auth.appleLoading()"
        (click)="appleClick.emit()"
      >
        <i class="bi bi-apple" aria-hidden="true"></i> {{ appleText() }}
      </button>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--ov-space-2);

      &:not(:has(button)) {
        display: none;
      }
    }
  `,
})
export class SocialSignInComponent {
  /**
   * Apple's button needs both of its flags, Facebook's only one.
   */
  protected readonly auth = inject(AuthService);
  readonly appleText = input('Sign in with Apple');
  readonly facebookClick = output<void>();
  readonly appleClick = output<void>();
}
