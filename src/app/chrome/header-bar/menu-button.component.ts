import { Component, inject } from '@angular/core';
import { ChromeService } from '@app/chrome/chrome.service';

/** Opens the side menu. A badge on the icon can announce something that the menu holds. */
@Component({
  selector: 'app-menu-button',
  template: `
    <button #button type="button" class="ov-icon-btn" (click)="chrome.menuOpener.set(button)">
      <i class="bi bi-list" aria-hidden="true"></i>
      <span class="visually-hidden">Open menu</span>
      <ng-content />
    </button>
  `,
  styles: `
    button {
      position: relative;
      font-size: 28px;
    }
  `,
})
export class MenuButtonComponent {
  protected readonly chrome = inject(ChromeService);
}
