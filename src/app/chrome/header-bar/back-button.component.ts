/*
 * Leads back in one of two ways: a step back in the browser's history while the service reports
 * isInSection, or else a jump to the address in route.
 */
import { Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';
import { BackButtonService } from '@app/core/navigation/back-button.service';

@Component({
  selector: 'app-back-button',
  template: `
    <button type="button" class="ov-icon-btn" aria-label="Back" (click)="goBack()">
      <i class="bi bi-arrow-left" aria-hidden="true"></i>
    </button>
  `,
})
export class BackButtonComponent {
  readonly route = input.required<string>();

  private readonly router = inject(Router);
  private readonly backButton = inject(BackButtonService);

  protected goBack(): void {
    // Read at the press, so it counts where the guest is then.
    if (this.backButton.isInSection) history.back();
    else void this.router.navigateByUrl(this.route());
  }
}
