/*
 * Collects sender, recipient and message of a gift card and, unless the flow is the plain gift
 * card, the recipient's email address typed twice. The form starts with all controls, and
 * initialization takes the email pair out where it isn't needed. The template asks the form itself
 * whether to draw that pair, so inputs and controls can't drift apart.
 */
import { Component, OnInit } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { requiredText } from '@app/core/forms/validators';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { GiftCardProgramType } from '@app/records/gift-card-program-type';
import { repetitionOf } from '@app/pages/purchase-wizard/fields/contact-form';
import { WizardFormStep } from '@app/pages/purchase-wizard/wizard-form-step';

const { required, email, maxLength } = Validators;
const text = (...validators: (typeof required)[]) => new FormControl('', { nonNullable: true, validators });
/**
 * Shared by the validator and the textarea's maxlength, so that typing stops where validation
 * would: 201 characters pass, 202 don't.
 */
const longestMessage = 201;

@Component({
  selector: 'app-gift-card-personalization',
  imports: [FieldComponent, InputDirective, ReactiveFormsModule],
  template: `
    <ng-container [formGroup]="form">
      <app-field label="From:">
        <input appInput formControlName="from" autocomplete="name" />
      </app-field>
      <!-- Without a section of their own, the browser would fill in the sender here, too. -->
      <app-field label="To:">
        <input appInput formControlName="to" autocomplete="section-recipient name" />
      </app-field>
      @if (form.contains('email')) {
        <app-field label="Recipient Email">
          <input appInput type="email" formControlName="email" autocomplete="section-recipient email" />
        </app-field>
        <app-field label="Confirm Recipient Email" [errors]="{ mismatch: 'Emails must match.' }">
          <input appInput type="email" formControlName="confirm" autocomplete="section-recipient email" />
        </app-field>
      }
      <app-field class="message" label="Message for Recipient:">
        <textarea appInput rows="3" formControlName="message" [attr.maxlength]="longestMessage"></textarea>
      </app-field>
    </ng-container>
  `,
  styles: `
    :host {
      display: grid;
      // At most two columns, so that no row ends early.
      grid-template-columns: repeat(auto-fit, minmax(max(min(100%, 240px), 50% - var(--ov-space-1)), 1fr));
      gap: var(--ov-space-2);
    }

    .message {
      grid-column: 1 / -1;
    }
  `,
})
export class GiftCardPersonalizationComponent extends WizardFormStep implements OnInit {
  /**
   * Stands apart from the form, and above it, because repetitionOf needs the very control that the
   * form holds, and fields are initialized in order.
   */
  private readonly email = text(required, email);
  /**
   * The loose FormGroup type is what lets ngOnInit remove controls; the inferred type would allow
   * that only for optional ones.
   */
  readonly form: FormGroup = new FormGroup({
    from: requiredText(),
    to: requiredText(),
    email: this.email,
    confirm: repetitionOf(this.email),
    message: text(maxLength(longestMessage)),
  });

  protected readonly longestMessage = longestMessage;

  override ngOnInit(): void {
    super.ngOnInit();
    // These cards are mailed to an address that is asked for later.
    if (this.flowType() !== GiftCardProgramType.GIFT_CARD) return;
    // A hidden but present email control would still be required and keep the form invalid. Its
    // repetition refers to it and has to go as well.
    this.form.removeControl('email');
    this.form.removeControl('confirm');
  }
}
