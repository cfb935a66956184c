import { Component } from '@angular/core';
import { CssUrlPipe } from '@app/core/pipes/style.pipes';
import { KioskTimeoutModalComponent } from '@app/pages/kiosk/kiosk-timeout-modal.component';
import { MenuHeaderComponent } from '@app/pages/menu/menu-header/menu-header.component';
import { ProductGridComponent } from '@app/pages/ordering/products/product-grid.component';
import { PromotionalContentComponent } from '@app/pages/promotions/promotional-content.component';
import { UpsellBaseComponent } from './upsell-base.component';

/** Kiosks use this page, too. */
@Component({
  selector: 'app-desktop-upsell',
  imports: [
    CssUrlPipe,
    KioskTimeoutModalComponent,
    MenuHeaderComponent,
    ProductGridComponent,
    PromotionalContentComponent,
  ],
  template: `
    @if (app().branding; as branding) {
      @let picture = branding.upsell_page_background_image;
      <div class="page" [style.background-image]="picture && (picture.data.full_url | cssUrl)">
        @if (mode.mode === 'kiosk') {
          <app-kiosk-timeout-modal />
          <div class="bar">
            <button type="button" class="ov-navbar-btn-outline" (click)="menuService.backToMenu()">
              <i class="bi bi-chevron-left" aria-hidden="true"></i> Add More
            </button>
            @if (branding.main_logo; as logo) {
              <img [src]="logo.data.full_url" alt="logo" />
            }
            <button type="button" class="ov-primary-btn" (click)="continueToCheckout()">Checkout</button>
          </div>
        }
        <div class="ov-card">
          @if (app().textField) {
            <app-menu-header [isUpsellPage]="true" [title]="title()" (continueClick)="continueToCheckout()" />
          }
          @if (app().promotionalContent?.upsell_promotion_background) {
            <app-promotional-content promoSection="upsell" />
          }
          <app-product-grid [products]="products()" />
        </div>
      </div>
    }
  `,
  styles: `
    :host {
      overflow-y: auto;
    }

    .page {
      display: flow-root;
      min-height: 100%;
      background: var(--ov-surface-soft) top / contain;
    }

    .bar {
      position: sticky;
      top: 0;
      z-index: 2;
      display: grid;
      grid-template-columns: 1fr auto 1fr;
      align-items: center;
      min-height: 96px;
      padding: var(--ov-space-1) var(--ov-space-3);
      border-bottom: var(--ov-border);
      background: var(--nav-background-color);

      img {
        max-width: 320px;
        max-height: 64px;
      }

      :first-child {
        justify-self: start;
      }

      :last-child {
        grid-column: 3;
        justify-self: end;
      }
    }

    .ov-card {
      display: grid;
      gap: var(--ov-space-3);
      width: min(var(--ov-page-width), 100% - 2 * var(--ov-space-3));
      margin: var(--ov-space-3) auto;
      padding: var(--ov-space-3);
    }

    app-product-grid {
      --span: 4;

      @media (min-width: 992px) {
        --span: 3;
      }

      :host-context(.kiosk) & {
        --span: 4;
      }
    }
  `,
})
export class DesktopUpsellComponent extends UpsellBaseComponent {}
