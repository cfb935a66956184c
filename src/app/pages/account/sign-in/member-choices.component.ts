import { Component, inject, input } from '@angular/core';
import { UserService } from '@app/core/providers/user.service';
import { NewMemberForm } from './new-member-form';
import { NewPasswordComponent } from './new-password.component';
import { OptInComponent } from './opt-in.component';

/** The password of a new member, and the news that membership brings. What it holds stands between them. */
@Component({
  selector: 'app-member-choices',
  imports: [NewPasswordComponent, OptInComponent],
  template: `
    <app-new-password
      [placeholders]="passwordPlaceholders()"
      [isShown]="isPasswordShown()"
      [password]="form.password"
      [repetition]="form.password2"
    />
    <ng-content />
    <app-opt-in kind="email" [control]="form.emailOptIn" />
    @if (!vendor().sendsNoTexts) {
      <app-opt-in kind="sms" [control]="form.smsOptIn" />
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--ov-space-2);
    }
  `,
})
export class MemberChoicesComponent {
  /** Of the password and its repetition. */
  readonly passwordPlaceholders = input(['Enter password', 'Confirm password']);
  readonly isPasswordShown = input(false);

  protected readonly form = inject(NewMemberForm).form.controls;
  protected readonly vendor = inject(UserService).facts;
}
