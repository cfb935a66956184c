/*
 * Gathers the state of the landing page that leads with promotions: signals read from the store,
 * and computed values that pick the banners, the logo and the loyalty parts. The brand's banners
 * are split by section into slides and tiles, both narrowed to what the current user may see. The
 * order on display is derived from the store's order but can outlive it. When the page becomes
 * visible again, a running order has its basket updated.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { RouterLink } from '@angular/router';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { loyaltyLogo } from '@app/records/cms/branding';
import { Order } from '@app/records/order';
import { AppStore } from '@app/actions/app-store';
import { UpdateToMostCurrentBasket } from '@app/actions/order.actions';
import { AdditionalMobileLinksComponent } from '@app/pages/account/entry/additional-mobile-links.component';
import { AuthService } from '@app/pages/account/sign-in/auth.service';
import { FabComponent } from '@app/pages/loyalty/fab.component';
import { LoyaltyTierProgressComponent } from '@app/pages/loyalty/loyalty-tier-progress.component';
import { injectShowsTiers } from '@app/pages/loyalty/tier-progress';
import { OrderNowButtonComponent } from '@app/pages/order-start/order-now-button.component';
import { OrderTypeService } from '@app/pages/order-start/order-type.service';
import { PromotionCardComponent } from '@app/pages/promotions/promotion-card.component';
import { filter, fromEvent } from 'rxjs';
import { InfoCardComponent } from './info-card.component';
import { PromotionSliderComponent } from './promotion-slider.component';
import { visibleBanners, withPicture } from './visible-banners';

/** Promotions first, then the restaurant of the current order and the ways on. */
@Component({
  selector: 'app-classic-landing',
  imports: [
    AdditionalMobileLinksComponent,
    BusyButtonComponent,
    FabComponent,
    InfoCardComponent,
    LoyaltyTierProgressComponent,
    OrderNowButtonComponent,
    PromotionCardComponent,
    PromotionSliderComponent,
    RouterLink,
  ],
  templateUrl: './classic-landing.component.html',
  styleUrl: './classic-landing.component.scss',
})
export class ClassicLandingComponent {
  private readonly store = inject(AppStore);
  private readonly navigation = inject(NavigationService);
  protected readonly auth = inject(AuthService);
  protected readonly orderTypes = inject(OrderTypeService);

  protected readonly app = this.store.selectSignal(({ app }) => app);
  protected readonly user = this.store.selectSignal(({ user }) => user.user);
  protected readonly order = this.store.selectSignal(({ order }) => order.order);

  protected readonly showsTiers = injectShowsTiers();
  protected readonly logo = computed(() => loyaltyLogo(this.app().branding));
  /** The restaurant stays when the order has been placed. */
  protected readonly displayOrder = linkedSignal<Order | null, Order | null>({
    source: this.order,
    // `previous` is undefined on the first run, so the value starts as null if there is no order.
    // Later a null keeps the last value: order A followed by null still gives A, and a new order B
    // replaces it.
    computation: (order, previous) => order ?? previous?.value ?? null,
  });

  /**
   * The `!` relies on `GuestLandingPageComponent`, which renders this component only while
   * `user()` is set. With a null user, `visibleBanners` would throw as it takes `isGuest` from its
   * argument.
   */
  protected readonly slides = computed(() => visibleBanners(this.app().banners, 'carousel', this.user()!));
  protected readonly tiles = computed(() => visibleBanners(this.app().banners, 'card', this.user()!));
  protected readonly hasDots = computed(
    () => withPicture(this.app().banners).filter(({ section }) => section === 'carousel').length > 1,
  );

  /**
   * Only the explicit value 'none' turns loyalty off. While `vendorSetup` is not there, the
   * comparison is with undefined and gives true.
   */
  protected readonly hasLoyalty = computed(() => this.app().vendorSetup?.loyalty_provider !== 'none');
  protected readonly showsCode = computed(
    () => this.hasLoyalty() && !!this.app().mainSettings?.show_loyalty_checkin,
  );

  protected readonly loginRoute = pageSlug('login');
  protected readonly pastOrdersLoading = signal(false);
  protected readonly createAccountLoading = signal(false);

  /**
   * `takeUntilDestroyed()` without an argument needs an injection context, so the subscription
   * belongs in the constructor. It also takes the listener off the document, which outlives this
   * component. Going into the background or having no order triggers nothing.
   */
  constructor() {
    // The restaurant may have opened or closed since the guest has put the app aside.
    fromEvent(document, 'visibilitychange')
      .pipe(
        filter(() => !document.hidden && !!this.order()),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.store.tryRun(new UpdateToMostCurrentBasket(null)));
  }

  /**
   * The flag goes up before the await and comes down once the navigation has resolved, so it spans
   * the whole wait.
   */
  protected async pastOrders(): Promise<void> {
    this.pastOrdersLoading.set(true);
    await this.navigation.navigateToPreviousOrdersPage();
    this.pastOrdersLoading.set(false);
  }

  protected async createAccount(): Promise<void> {
    this.createAccountLoading.set(true);
    await this.navigation.navigateToCreateAccountPage();
    this.createAccountLoading.set(false);
  }
}
