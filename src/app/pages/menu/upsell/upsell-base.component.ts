import { DestroyRef, Directive, OnInit, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { SentryService } from '@app/core/analytics/sentry.service';
import { ModeService } from '@app/core/mode/mode.service';
import { MetaService } from '@app/core/navigation/meta.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { visibleTo } from '@app/core/utility/menu';
import { TextFields } from '@app/records/cms/text-fields';
import { Product } from '@app/records/product';
import { UpsellItem } from '@app/records/upsells';
import { roleOf } from '@app/pages/ordering/products/listed-categories';
import { MenuService } from '@app/pages/ordering/menu.service';
import { SetRouteBack, UpdateTitle } from '@app/actions/app.actions';
import { AppStore } from '@app/actions/app-store';
import { CheckUpsells } from '@app/actions/order.actions';
import { StoreModel } from '@app/actions/store.model';

type SuggestedProduct = (Product | UpsellItem) & Pick<Product, 'hideFromGuests'>;

/** Offers further products between the basket and the checkout. */
@Directive()
export abstract class UpsellBaseComponent implements OnInit {
  private readonly store = inject(AppStore);
  private readonly navigation = inject(NavigationService);
  private readonly meta = inject(MetaService);
  private readonly monitoring = inject(SentryService);
  private readonly destroyRef = inject(DestroyRef);
  protected readonly menuService = inject(MenuService);
  protected readonly mode = inject(ModeService);

  protected readonly app = this.store.selectSignal(({ app }) => app);
  private readonly upsells = this.store.selectSignal(({ order }) => order.upsells);
  private readonly user = this.store.selectSignal(({ user }) => user.user);
  protected readonly products = computed(() => {
    // A vendor's suggestions have no `hideFromGuests`, so everybody sees them.
    const items: SuggestedProduct[] = this.upsells()?.items ?? [];
    return visibleTo<SuggestedProduct>(items, roleOf(this.user()));
  });

  ngOnInit(): void {
    this.follow(
      ({ app }) => app.textField,
      (texts) => texts && this.introduce(texts),
    );
    setTimeout(() => (globalThis.prerenderReady = true), 1000);
    if (this.mode.mode !== 'tableside') {
      const { orderID } = this.store.snapshot.order.order!;
      this.store.tryRun(new CheckUpsells(orderID));
    }
    this.follow(
      ({ order }) => order.upsells,
      (upsells) => {
        if (!upsells?.items.length) this.continueToCheckout();
      },
    );
    this.follow(
      ({ order }) => order.order,
      (order) => order && this.store.dispatch(new SetRouteBack(`/menu/${order.location.locationID}`)),
    );
  }

  protected continueToCheckout(): void {
    this.navigation.navigateToCheckoutPage();
  }

  private introduce({ upsell_page_title: title }: TextFields): void {
    this.store.dispatch([new UpdateTitle(title ?? ''), new SetRouteBack('')]);
    this.monitoring.setTransactionName(title ?? '');
    this.meta.manualUpdate({ title, description: null, keywords: null });
  }

  private follow<T>(pick: (state: StoreModel) => T, use: (value: T) => void): void {
    this.store.select(pick).pipe(takeUntilDestroyed(this.destroyRef)).subscribe(use);
  }
}
