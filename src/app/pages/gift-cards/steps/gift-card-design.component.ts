/*
 * Offers the card designs of the sale configuration as radio buttons, shown as pictures or,
 * without one, as labels. The configuration comes from the store and may arrive after the step has
 * been created, so an effect waits for it and preselects a design. The guest can then continue
 * without choosing.
 */
import { Component, effect, inject } from '@angular/core';
import { FormControl, FormGroup, ReactiveFormsModule, Validators } from '@angular/forms';
import { AppStore } from '@app/actions/app-store';
import { VendorID } from '@app/records/vendor-id';
import { WizardFormStep } from '@app/pages/purchase-wizard/wizard-form-step';

@Component({
  selector: 'app-gift-card-design',
  imports: [ReactiveFormsModule],
  template: `
    <fieldset [formGroup]="form" aria-label="Designs">
      @for (design of saleConfig()?.cardDesigns; track design.id) {
        <label>
          <input
            type="radio"
            class="visually-hidden"
            formControlName="design"
            [value]="design.id"
            [attr.aria-label]="design.description || design.label"
          />
          @if (design.imageURL; as picture) {
            <img class="design" [src]="picture" [alt]="design.description" />
          } @else {
            <span class="design">{{ design.label }}</span>
          }
        </label>
      }
    </fieldset>
  `,
  styles: `
    fieldset {
      display: grid;
      grid-template-columns: repeat(2, minmax(0, 1fr));
      gap: var(--ov-space-2);
    }

    label {
      position: relative;
      cursor: pointer;
    }

    .design {
      display: grid;
      place-items: center;
      width: 100%;
      aspect-ratio: 8 / 5;
      border: var(--ov-border);
      border-radius: var(--ov-radius);
      background: var(--ov-surface-soft);
      object-fit: cover;
      text-align: center;
    }

    input:checked + .design {
      box-shadow:
        0 0 0 2px var(--ov-surface),
        0 0 0 4px var(--ion-color-primary);
    }

    input:focus-visible + .design {
      outline: 2px solid var(--ion-text-color);
      outline-offset: 6px;
    }

    @media (min-width: 992px) {
      fieldset {
        grid-template-columns: repeat(4, minmax(0, 1fr));
      }
    }
  `,
})
export class GiftCardDesignComponent extends WizardFormStep {
  /**
   * Null means that no design is chosen, which the required validator rejects.
   */
  readonly form = new FormGroup({ design: new FormControl<VendorID | null>(null, Validators.required) });

  protected readonly saleConfig = inject(AppStore).selectSignal(
    ({ giftCardOrder }) => giftCardOrder?.saleConfig,
  );

  constructor() {
    super();
    // Runs again whenever the configuration changes, and then replaces the guest's choice, since
    // the old design may not be among the new ones.
    effect(() => {
      const designs = this.saleConfig()?.cardDesigns ?? [];
      // Five designs preselect the third and two preselect the first. Without designs the value is
      // null, which leaves the step invalid.
      this.form.setValue({ design: (designs[2] ?? designs[0])?.id ?? null });
    });
  }
}
