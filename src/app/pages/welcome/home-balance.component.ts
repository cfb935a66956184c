/*
 * Shows the balance it is given on a card with the member's name, between an order button and the
 * buttons for loyalty sheets. User, branding and settings come from the store, and nothing is
 * rendered without both a user and a branding. The card's background is computed from the
 * branding. The code behind the sheets is downloaded only when a button is tapped.
 */
import { Component, Injector, computed, inject, input } from '@angular/core';
import { ProgressService } from '@app/core/navigation/progress.service';
import { cssUrl } from '@app/core/theme/style';
import { PointBalance } from '@app/records/rewards-balances';
import { AppStore } from '@app/actions/app-store';
import { OrderNowButtonComponent } from '@app/pages/order-start/order-now-button.component';

/** The member's card with the balance that counts most. */
@Component({
  selector: 'app-home-balance',
  imports: [OrderNowButtonComponent],
  template: `
    @if (user(); as user) {
      @if (app().branding; as branding) {
        <app-order-now-button />
        <section class="ov-card" [class.pictured]="background()" [style.background-image]="background()">
          <small>
            Hello
            @if (branding.loyalty_club_logo; as logo) {
              <img [src]="logo.data.full_url" alt="Loyalty Club Logo" />
            }
          </small>
          <h1>{{ user.firstName }} {{ user.lastName }}</h1>
          <strong>{{ balance().value }}</strong>
          <span>{{ balance().name }}</span>
        </section>
        <div class="actions">
          @if (app().mobileAppSettings?.loyalty_program_details) {
            <button type="button" class="ov-primary-btn-outline" (click)="open('openLoyaltyInfo')">
              Program Details
            </button>
          }
          <button type="button" class="ov-primary-btn-outline" (click)="open('openBalances')">
            Reward Balances
          </button>
        </div>
      }
    }
  `,
  styles: `
    :host {
      display: grid;
      grid-template-columns: minmax(0, 1fr);
      gap: var(--ov-space-2);
    }

    section {
      display: grid;
      padding: var(--ov-space-3);
      overflow-wrap: anywhere;
    }

    .pictured {
      background-position: center;
      background-size: cover;
      color: var(--ion-color-secondary-txt, var(--ion-color-secondary-contrast));
    }

    small {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }

    img {
      max-width: 50%;
      max-height: 32px;
    }

    h1 {
      margin: 0;
      font-size: 1.5rem;
    }

    strong {
      margin-top: var(--ov-space-2);
      font-size: 64px;
      line-height: 1;
    }

    .actions {
      display: grid;
      grid-template-columns: 1fr 1fr;
      gap: var(--ov-space-2);
    }

    .ov-primary-btn-outline {
      text-transform: uppercase;
    }
  `,
})
export class HomeBalanceComponent {
  /**
   * The parent decides which balance this is and must always pass one; `ImprovedLandingComponent`
   * renders the card only if `homeBalance` exists.
   */
  readonly balance = input.required<PointBalance>();

  private readonly store = inject(AppStore);
  /**
   * Kept because `LoyaltySheets` can be looked up only after its code has been downloaded, when
   * `inject` is no longer allowed.
   */
  private readonly injector = inject(Injector);
  private readonly progress = inject(ProgressService);

  protected readonly app = this.store.selectSignal(({ app }) => app);
  protected readonly user = this.store.selectSignal(({ user }) => user.user);

  /** The brand's picture below its colours. */
  protected readonly background = computed(() => {
    const picture = this.app().branding?.loyalty_background_image?.data.full_url;
    // Null removes the inline style, and also the `pictured` class with its text colour, so the
    // card falls back to its plain look.
    if (!picture) return null;
    // Mixes a theme colour with 20% transparency: 'secondary' gives `color-mix(in srgb,
    // var(--ion-color-secondary) 80%, transparent)`, so the picture shines through.
    const veil = (name: string) => `color-mix(in srgb, var(--ion-color-${name}) 80%, transparent)`;
    const hover = veil('secondary-hover');
    // CSS paints the first background layer on top, so the gradient must stay before the picture.
    // In the other order an opaque picture would hide it.
    return `linear-gradient(270.49deg, ${veil('secondary')} 10.51%, ${hover} 62.07%, ${hover} 95.99%), ${cssUrl(picture)}`;
  });

  /**
   * The argument is the name of the method to call on `LoyaltySheets`, so the template's strings
   * and that service's method names have to change together. `progress.download` wraps the dynamic
   * import.
   */
  protected async open(sheet: 'openLoyaltyInfo' | 'openBalances'): Promise<void> {
    const { LoyaltySheets } = await this.progress.download(
      () => import('@app/pages/loyalty/loyalty-sheets.service'),
    );
    this.injector.get(LoyaltySheets)[sheet]();
  }
}
