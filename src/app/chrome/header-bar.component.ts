/*
 * Shows a link back while the app's state names a backRoute, and otherwise a button that opens the
 * menu, with the logo in the middle column. Both the route and the logo come from signals of the
 * chrome service, so the bar follows them without code of its own.
 */
import { Component, Input, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { MenuController } from '@ionic/angular/menu-controller';
import { ChromeService } from './chrome.service';

/** The bar above the pages of phones. */
@Component({
  selector: 'app-header-bar',
  imports: [RouterLink],
  template: `
    @if (chrome.app().backRoute; as backRoute) {
      <a class="ov-icon-btn" [routerLink]="backRoute" aria-label="Back">
        <i class="bi bi-arrow-left" aria-hidden="true"></i>
      </a>
    } @else {
      <button #button type="button" class="ov-icon-btn" aria-label="Open menu" (click)="openMenu(button)">
        <i class="bi bi-list" aria-hidden="true"></i>
      </button>
    }
    @if (showLogo && chrome.logo(); as logo) {
      <a class="logo" routerLink="/"><img [src]="logo" alt="logo" /></a>
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: 44px 1fr 44px;
      align-items: center;
      height: calc(60px + env(safe-area-inset-top));
      padding: env(safe-area-inset-top) var(--ov-space-1) 0;
      border-bottom: var(--ov-border);
      background: var(--nav-mobile-background-color);
      color: var(--nav-mobile-icon-color);
    }

    .logo {
      justify-self: center;
    }

    img {
      max-width: 180px;
      height: 36px;
      object-fit: contain;
    }
  `,
})
export class HeaderBarComponent {
  /**
   * A parent can leave out the logo; even with true, nothing appears while chrome.logo() is empty.
   */
  @Input() showLogo = true;

  protected readonly chrome = inject(ChromeService);
  private readonly menus = inject(MenuController);

  /** The focus returns to the button once the menu is closed. */
  protected async openMenu(button: HTMLElement): Promise<void> {
    await this.menus.open();
    const menu = await this.menus.get();
    // Registered anew at each opening and gone after one close, so listeners don't pile up over
    // many openings. If get() finds no menu, nothing is registered.
    menu?.addEventListener('ionDidClose', () => button.focus(), { once: true });
  }
}
