import { Component, EventEmitter, Input, Output, inject } from '@angular/core';
import { AppStore } from '@app/store/catalogue/app-store';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';

/** Asks before an order starts far away. Whoever opened it closes it after `continueEmit`. */
@Component({
  selector: 'app-distance-confirmation',
  templateUrl: './distance-confirmation.component.html',
  styleUrl: './distance-confirmation.component.scss',
})
export class DistanceConfirmationComponent {
  private readonly dialog = inject(NgbActiveModal);

  /** In miles. */
  @Input() distance = 0;
  @Output() readonly continueEmit = new EventEmitter<void>();

  protected readonly branding = inject(AppStore).selectSignal(({ app }) => app.branding);

  continueClicked(): void {
    this.continueEmit.emit();
  }

  cancelClicked(): void {
    this.dialog.close('Cancel click');
  }

  closeClicked(): void {
    this.dialog.close('Close click');
  }
}
