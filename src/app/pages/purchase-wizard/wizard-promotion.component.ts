/*
 * Shows one promotion as a dashed card with a picture, a label, the quantity and, if it costs
 * something, the amount. The picture is the promotion's own, or else the brand's logo on the
 * background colour of the navigation bar, or else none. Logo and colour come from the store and
 * the CMS and may arrive after the first rendering.
 */
import { CurrencyPipe } from '@angular/common';
import { Component, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { AppStore } from '@app/actions/app-store';
import { DirectusService } from '@app/core/cms/directus.service';
import { GiftCardPromotion } from '@app/records/gift-card-answers';

/** Something that the vendor adds to the guest's cards, such as a bonus card. */
@Component({
  selector: 'app-wizard-promotion',
  imports: [CurrencyPipe],
  template: `
    @let item = promotion();
    @let logo = branding()?.main_logo?.data?.full_url;
    @if (item.imageUrl) {
      <img [src]="item.imageUrl" [alt]="item.itemLabel" />
    } @else if (logo) {
      <img [src]="logo" alt="brand logo" [style.background-color]="navbar()?.background_color" />
    }
    <div>
      <span class="ov-badge">{{ item.promotionLabel || 'Promotion Applied' }}</span>
      <strong>{{ item.quantity }}x - {{ item.itemLabel }}</strong>
      @if (item.description) {
        <small>{{ item.description }}</small>
      }
    </div>
    @if (+item.price) {
      <span>{{ +item.price * item.quantity | currency: currencyCode() }}</span>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--ov-space-1);
      align-items: start;
      margin-bottom: var(--ov-space-1);
      padding: var(--ov-space-1);
      border: 2px dashed var(--ion-color-success);
      border-radius: var(--ov-radius);
    }

    img {
      width: 56px;
      border-radius: 6px;
    }

    div {
      flex: 1;
      min-width: 0;
      overflow-wrap: anywhere;
    }

    strong,
    small {
      display: block;
    }
  `,
})
export class WizardPromotionComponent {
  /**
   * The template turns the price into a number before it multiplies it by the quantity: a price of
   * '5' and a quantity of 2 show 10. A price of 0 shows no amount at all.
   */
  readonly promotion = input.required<GiftCardPromotion>();
  readonly currencyCode = input('USD');

  protected readonly branding = inject(AppStore).selectSignal(({ app }) => app.branding);
  /**
   * Undefined until the CMS has answered, which is why the template reads it with a question mark.
   */
  protected readonly navbar = toSignal(inject(DirectusService).getNavbarSettings());
}
