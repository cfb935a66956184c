import { Component, Input, inject } from '@angular/core';
import { Router } from '@angular/router';

@Component({
  selector: 'app-back-button',
  template: `
    <button type="button" class="ov-icon-btn" aria-label="Back" (click)="router.navigateByUrl(route)">
      <i class="bi bi-arrow-left" aria-hidden="true"></i>
    </button>
  `,
})
export class BackButtonComponent {
  @Input({ required: true }) route!: string;

  protected readonly router = inject(Router);
}
