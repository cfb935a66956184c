/*
 * Shows whether the page is at sign-in or sign-up and lets the guest change over. One boolean,
 * shared with the parent, picks the wording throughout, and the button flips it. Whose accounts
 * they are comes from the user service.
 */
import { Component, computed, inject, model } from '@angular/core';
import { UserService } from '@app/core/providers/user.service';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { AsideLinkDirective } from './aside-link.directive';

/** Under the heading of a sign-in or sign-up form: the way to the other one, and whose account it is about. */
@Component({
  selector: 'app-form-switch',
  imports: [AsideLinkDirective, BusyButtonComponent],
  template: `
    @if (accountsOf(); as company) {
      <p>
        {{ showSignUp() ? 'Sign up below by creating a' : 'Sign in using your' }}
        <a [appAsideLink]="company.site">{{ company.name }}</a>
        {{ showSignUp() ? 'account' : 'account email and password' }}
      </p>
    }
    <p>
      {{ showSignUp() ? 'Already have an account?' : "Don't have an account?" }}
      <!-- The second half of a double tap would switch back. -->
      <button type="button" class="btn btn-link" [appBusy]="false" (click)="showSignUp.set(!showSignUp())">
        {{ showSignUp() ? 'Sign In' : 'Join Now' }}
      </button>
    </p>
  `,
  styles: `
    p {
      margin: 0;
    }

    .btn {
      --bs-btn-padding-x: 0;
      vertical-align: baseline;
    }
  `,
})
export class FormSwitchComponent {
  /**
   * Two-way: the button's `set` also reaches the signal that the parent binds. Swapping the forms
   * themselves is left to the parent.
   */
  readonly showSignUp = model.required<boolean>();

  private readonly users = inject(UserService);
  /**
   * Without a value here the template leaves out the paragraph with the company's link, and the
   * switch stands alone.
   */
  protected readonly accountsOf = computed(() => this.users.facts().accountsOf);
}
