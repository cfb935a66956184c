/*
 * Shows Back and Continue for the form around it. Continue has no click handler: a button without
 * a type submits its form, so this component has to stand inside one.
 */
import { Location } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';

/** The buttons at the end of a form: back to the page before, or on with the typed data. */
@Component({
  selector: 'app-order-info-buttons',
  imports: [BusyButtonComponent],
  template: `
    @if (!isLoading()) {
      <button type="button" class="ov-primary-btn-outline" (click)="back()">Back</button>
    }
    <button class="ov-primary-btn" [appBusy]="isLoading()" [disabled]="disabled()">Continue</button>
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--ov-space-2);
    }

    button {
      flex: 1;
    }
  `,
})
export class OrderInfoButtonsComponent {
  private readonly router = inject(Router);
  private readonly browser = inject(Location);
  private readonly navigation = inject(NavigationService);

  readonly isLoading = input(false);
  readonly disabled = input(false);

  protected back(): void {
    // There is a previous navigation only if the guest came from another page of the app.
    // Otherwise going back in the browser could leave the app, so the locations page opens
    // instead.
    if (this.router.lastSuccessfulNavigation()?.previousNavigation) this.browser.back();
    else this.navigation.navigateToLocationsPage();
  }
}
