/*
 * Draws a checkbox for e-mail or SMS news, bound to the caller's control. `kind` picks the entry
 * in `texts`, and the brand's own wording from the store takes the place of the label where there
 * is one.
 */
import { Component, computed, inject, input } from '@angular/core';
import { FormControl, ReactiveFormsModule } from '@angular/forms';
import { AppStore } from '@app/actions/app-store';

/**
 * `key` is where the brand's label is looked up in the store's `textField`. The consent has no
 * such key and reads the same for every brand.
 */
const texts = {
  email: {
    label: 'I would like to receive email updates, promotions, and important information.',
    consent:
      'By checking this box, you consent to receive email messages from us. You can unsubscribe at any time by clicking the unsubscribe link in the footer of our emails.',
    key: 'checkout_account_creation_email_opt_in_copy',
  },
  sms: {
    label: 'I would like to receive SMS updates, promotions, and important information.',
    consent:
      'By checking this box, you consent to receive SMS messages from us. Message and data rates may apply depending on your mobile carrier plan.',
    key: 'checkout_account_creation_sms_opt_in_copy',
  },
} as const;

/** A box for news of the brand, with what it means to tick it. */
@Component({
  selector: 'app-opt-in',
  imports: [ReactiveFormsModule],
  template: `
    <label>
      <input type="checkbox" class="form-check-input" [formControl]="control()" />
      {{ label() }}
    </label>
    <small>{{ texts[kind()].consent }}</small>
  `,
  styles: `
    label {
      display: flex;
      gap: 8px;
    }

    input {
      flex: none;
    }

    small {
      display: block;
      padding-inline-start: 24px;
      color: var(--ov-text-soft);
      font-size: 0.75rem;
    }
  `,
})
export class OptInComponent {
  readonly kind = input.required<'email' | 'sms'>();
  readonly control = input.required<FormControl<boolean>>();

  protected readonly texts = texts;
  private readonly brandTexts = inject(AppStore).selectSignal(({ app }) => app.textField);
  protected readonly label = computed(() => {
    const { key, label } = texts[this.kind()];
    // `?.` covers a store without brand texts. `||` rather than `??` lets an empty brand text fall
    // back to the default too, so the box isn't left without a label.
    return this.brandTexts()?.[key] || label;
  });
}
