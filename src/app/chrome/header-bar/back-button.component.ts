import { Component, inject, input } from '@angular/core';
import { Router } from '@angular/router';

@Component({
  selector: 'app-back-button',
  template: `
    <button type="button" class="ov-icon-btn" aria-label="Back" (click)="router.navigateByUrl(route())">
      <i class="bi bi-arrow-left" aria-hidden="true"></i>
    </button>
  `,
})
export class BackButtonComponent {
  readonly route = input.required<string>();

  protected readonly router = inject(Router);
}
