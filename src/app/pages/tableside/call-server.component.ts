/*
 * Lets the guest tick wishes and add a note, and sends both with the table and the time to the
 * CMS. TableHelpService opens this dialog with the restaurant's ID and replaces it with the
 * confirmation after the submitted event. The ticks are collected in a plain list, the note in a
 * form, and the two meet only when the request is sent. If sending fails, the dialog stays open
 * with everything the guest entered.
 */
import { Component, inject, input, output, signal } from '@angular/core';
import { NonNullableFormBuilder, ReactiveFormsModule } from '@angular/forms';
import { DirectusService } from '@app/core/cms/directus.service';
import { LocationService } from '@app/core/providers/location.service';
import { failureText } from '@app/core/messages/failure-text';
import { ToastService } from '@app/core/messages/toast.service';
import { remembered } from '@app/core/storage/remembered';
import { DateTime } from '@app/core/time/date-time';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { DialogComponent } from '@app/core/ui/dialog.component';
import { FieldComponent, InputDirective } from '@app/core/ui/field.component';
import { ServiceType } from '@app/records/cms/service-request';
import { VendorID } from '@app/records/vendor-id';
import { defaultIfEmpty, firstValueFrom } from 'rxjs';

/**
 * The label is what the guest reads, the type is what the request contains. The types are spelled
 * as ServiceType demands, with mixed capitals, so they shouldn't be evened out here. The order is
 * that of the list on the screen and of the request.
 */
const wishes: { label: string; type: ServiceType }[] = [
  { label: 'I need Silverware', type: 'silverware' },
  { label: 'I need a To Go Box', type: 'To Go Box' },
  { label: 'I need Napkins', type: 'Napkins' },
  { label: 'Call a Server', type: 'Server' },
  { label: 'Speak to a Manager', type: 'Manager' },
];

/** Asks the restaurant's crew to come to the table. */
@Component({
  selector: 'app-call-server',
  imports: [BusyButtonComponent, DialogComponent, FieldComponent, InputDirective, ReactiveFormsModule],
  template: `
    <app-dialog heading="Need Help?">
      <i picture class="bi bi-bell" aria-hidden="true"></i>
      <p>Whether you need a refill or need some help from one of our crew members we've got you covered.</p>
      <form [formGroup]="addInformation" (ngSubmit)="submitClicked()">
        <ul>
          @for (wish of wishes; track wish.type) {
            <li>
              <label>
                <input
                  #box
                  type="checkbox"
                  class="form-check-input"
                  (change)="choose(wish.type, box.checked)"
                />
                {{ wish.label }}
              </label>
            </li>
          }
        </ul>
        <app-field label="Additional Information for Server">
          <input appInput placeholder="Add Info Here" formControlName="information" />
        </app-field>
        <button class="ov-primary-btn" [appBusy]="isLoading()">Continue</button>
      </form>
    </app-dialog>
  `,
  styles: `
    form {
      display: grid;
      gap: var(--ov-space-2);
    }

    ul {
      margin: 0;
      padding: 4px 12px;
      border: var(--ov-border);
      border-radius: var(--ov-radius);
      list-style: none;
    }

    label {
      display: flex;
      gap: 12px;
      align-items: center;
      min-height: var(--ov-touch);
      text-align: start;
    }
  `,
})
export class CallServerComponent {
  readonly locationID = input<VendorID | null>(null);
  /** The restaurant has the request. */
  readonly submitted = output<void>();

  private readonly directus = inject(DirectusService);
  private readonly locationService = inject(LocationService);
  private readonly toast = inject(ToastService);

  protected readonly wishes = wishes;
  protected readonly isLoading = signal(false);
  protected readonly addInformation = inject(NonNullableFormBuilder).group({ information: '' });
  /**
   * In the order of the clicks. It needn't be a signal, as the template doesn't show it; the boxes
   * keep their own ticks.
   */
  private chosen: ServiceType[] = [];

  /**
   * Ticking silverware and Napkins and then unticking silverware leaves only Napkins.
   */
  protected choose(type: ServiceType, isChosen: boolean): void {
    this.chosen = isChosen ? [...this.chosen, type] : this.chosen.filter((other) => other !== type);
  }

  /**
   * The table is read first, since the request can't be built without it. The wishes are filtered
   * from the fixed list, so a guest who ticks Manager before silverware still sends silverware
   * first. Without a tick the list is empty and the request goes out all the same, and an empty
   * note is sent as null.
   */
  protected async submitClicked(): Promise<void> {
    this.isLoading.set(true);
    try {
      await firstValueFrom(
        this.directus.sendServiceRequest({
          additional_instructions: this.addInformation.value.information || null,
          service_types: wishes
            .filter(({ type }) => this.chosen.includes(type))
            .map(({ type }) => ({ newItem: true, type })),
          table_number: await this.readTable(),
          created_time: new DateTime().toCmsText(),
          location_id: this.locationID()!,
        }),
      );
      // Stands after the await, so that the confirmation appears only when the request went
      // through.
      this.submitted.emit();
    } catch (failure) {
      this.toast.danger(failureText(failure));
    }
    // Reached after success and failure alike, because the catch block doesn't throw again. The
    // guest can then press the button once more.
    this.isLoading.set(false);
  }

  /** The table's label at the restaurant. If it can't be read, the number is used. */
  private async readTable(): Promise<string> {
    // Both values fall back to '0' if nothing is remembered. The number is also the answer if the
    // lookup yields nothing or fails; without defaultIfEmpty, an empty stream would make
    // firstValueFrom reject.
    const number = remembered.tableNumber.get() ?? '0';
    const location = remembered.tableLocation.get() ?? '0';
    return firstValueFrom(
      this.locationService
        .ask((provider) => provider.getLocationtableNumber(number, location))
        .pipe(defaultIfEmpty(number)),
    ).catch(() => number);
  }
}
