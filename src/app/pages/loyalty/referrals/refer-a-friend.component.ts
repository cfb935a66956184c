/*
 * Collects one or more e-mail addresses and a message, and sends them as a single `SendReferrals`
 * action. The form lives in a signal, since a successful submission replaces it as a whole, while
 * a failed one leaves it as typed. Success is spoken and failure is shown as a toast.
 */
import { Component, inject, signal } from '@angular/core';
import { FormArray, FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { RouterLink } from '@angular/router';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { focusPage } from '@app/core/navigation/focus-page';
import { PageService } from '@app/core/navigation/page.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { SpeechService } from '@app/core/ui/speech.service';
import { AppStore } from '@app/actions/app-store';
import { SendReferrals } from '@app/actions/user.actions';

/** Invites friends to the loyalty program by e-mail. */
@Component({
  selector: 'app-refer-a-friend',
  imports: [BusyButtonComponent, FieldComponent, InputDirective, ReactiveFormsModule, RouterLink],
  templateUrl: './refer-a-friend.component.html',
  styleUrl: './referrals.scss',
})
export class ReferAFriendComponent {
  private readonly store = inject(AppStore);
  private readonly toast = inject(ToastService);
  private readonly speech = inject(SpeechService);

  protected readonly texts = this.store.selectSignal(({ app }) => app.textField);
  protected readonly emailForm = signal(this.initializeForm());
  protected readonly isLoading = signal(false);

  protected readonly history = pageSlug('referralHistory');

  constructor() {
    inject(PageService).initialization('Refer a Friend', '');
  }

  protected addEmail(): void {
    this.emailForm().controls.emails.push(this.createEmailControl());
  }

  /**
   * The timeout lets Angular take the row away first, together with the button that was pressed.
   * Only then is the focus moved.
   */
  protected removeEmail(index: number): void {
    this.emailForm().controls.emails.removeAt(index);
    setTimeout(focusPage);
  }

  /**
   * A second submission is ignored while one is running, so the same friends aren't invited twice
   * by a double click.
   */
  protected async onSubmit(): Promise<void> {
    // Each row must hold an address: one that was added and left empty makes the whole form
    // invalid.
    if (this.emailForm().invalid || this.isLoading()) return;
    const { emails, message } = this.emailForm().getRawValue();
    this.isLoading.set(true);
    try {
      await this.store.run(new SendReferrals(emails, message));
      // Reached only if the action succeeded. The new form has one empty address again, however
      // many there were.
      this.emailForm.set(this.initializeForm());
      this.speech.say('Your friends are invited');
    } catch (failure) {
      this.toast.danger(failureText(failure));
    } finally {
      this.isLoading.set(false);
    }
  }

  private initializeForm() {
    return new FormGroup({
      emails: new FormArray([this.createEmailControl()]),
      message: new FormControl('', { nonNullable: true, validators: Validators.maxLength(1000) }),
    });
  }

  /**
   * `Validators.email` accepts an empty text, so `required` is needed as well.
   */
  private createEmailControl() {
    return new FormControl('', { nonNullable: true, validators: [Validators.required, Validators.email] });
  }
}
