/*
 * Lists the product names it is given and turns the guest's choice into an event. Nothing is
 * removed here: the caller sets both inputs, listens to the outputs and changes the basket itself.
 * NgbActiveModal must be available where the component is created, so it belongs inside an opened
 * modal.
 */
import { Component, inject, input, output } from '@angular/core';
import { CapitalizePipe } from '@app/core/pipes/text.pipes';
import { DialogComponent } from '@app/core/ui/dialog.component';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';

/** Tells the guest that some products aren't available with the chosen handoff, and offers to remove them. */
@Component({
  selector: 'app-remove-invalid-products',
  imports: [CapitalizePipe, DialogComponent],
  template: `
    @let handoff = handoffMode() | capitalize;
    <app-dialog heading="Continue to {{ handoff }}?" (closeClick)="cancelEmit.emit()">
      <p>
        The following products are not available for <b>{{ handoff }}</b> ordering, if you would like to
        continue with <b>{{ handoff }}</b> ordering these products will be removed from the basket.
      </p>
      <ul>
        @for (name of invalidProducts(); track $index) {
          <li>{{ name }}</li>
        }
      </ul>
      <footer>
        <button type="button" class="ov-primary-btn" (click)="continueClicked()">Continue</button>
        <button type="button" class="ov-secondary-link" (click)="cancelClicked()">Cancel</button>
      </footer>
    </app-dialog>
  `,
  styles: `
    ul {
      margin: 0;
      text-align: start;
    }
  `,
})
export class RemoveInvalidProductsComponent {
  /**
   * Names may repeat: the list is tracked by index, so two equal names give two rows.
   */
  readonly invalidProducts = input<string[]>([]);
  readonly handoffMode = input('');
  readonly continueEmit = output<void>();
  readonly cancelEmit = output<void>();

  private readonly modal = inject(NgbActiveModal);

  protected continueClicked(): void {
    // Both buttons call close() without a result, so the outputs alone tell the caller which one
    // was pressed.
    this.continueEmit.emit();
    this.modal.close();
  }

  protected cancelClicked(): void {
    this.cancelEmit.emit();
    this.modal.close();
  }
}
