/*
 * Derives the member's tier progress from the CMS settings, the balances in the store and the
 * layout that the parent chooses. `progress` joins them and stays null until the layout has what
 * it needs. The sheet with the program's details is loaded only when someone asks for it, through
 * the same `LoyaltySheets` that the shortcuts use.
 */
import { Component, Injector, computed, inject, input } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DirectusService } from '@app/core/cms/directus.service';
import { ProgressService } from '@app/core/navigation/progress.service';
import { AppStore } from '@app/actions/app-store';
import { LoyaltyPointsBalanceInfoComponent } from './loyalty-points-balance-info.component';
import { injectAwaitsPoints, missingValue, tierProgress } from './tier-progress';

/**
 * Serves as the type of the `layout` input and as the list that `progress` checks at run time, so
 * a new layout is added here once.
 */
const layouts = ['standard', 'compact', 'desktop', 'mobileCard', 'responsive'] as const;

/** The member's tier and the progress to the next one. */
@Component({
  selector: 'app-loyalty-tier-progress',
  imports: [LoyaltyPointsBalanceInfoComponent],
  templateUrl: './loyalty-tier-progress.component.html',
  styleUrl: './loyalty-tier-progress.component.scss',
  host: { '[class]': 'layout()' },
})
export class LoyaltyTierProgressComponent {
  /**
   * Also becomes the class of the host element, which makes these names part of the stylesheet's
   * contract.
   */
  readonly layout = input<(typeof layouts)[number]>('standard');

  private readonly store = inject(AppStore);
  private readonly injector = inject(Injector);
  private readonly loading = inject(ProgressService);
  /**
   * Undefined until the settings arrive, which keeps `progress` at null.
   */
  private readonly settings = toSignal(inject(DirectusService).getPaytronixSettings());
  protected readonly texts = this.store.selectSignal(({ app }) => app.textField);
  protected readonly balances = this.store.selectSignal(({ user }) => user.rewardPoints);
  protected readonly cardNumber = this.store.selectSignal(({ user }) => user.user?.cardNumber);
  protected readonly hasDetails = this.store.selectSignal(
    ({ app }) => !!app.mobileAppSettings?.loyalty_program_details,
  );

  protected readonly awaitsPoints = injectAwaitsPoints();
  protected readonly missingValue = missingValue;

  /** Null while there is nothing to show. Only the rewards page shows the first tier before the balances. */
  protected readonly progress = computed(() => {
    // With "compact", settings and balances but no texts still give null. With "responsive" the
    // settings suffice, so `tierProgress` has to cope with undefined balances.
    const settings = this.settings();
    const isReady = this.layout() === 'responsive' || (this.balances() && this.texts());
    return settings && isReady && layouts.includes(this.layout())
      ? tierProgress(settings, this.balances())
      : null;
  });

  protected async openLoyaltyInfo(): Promise<void> {
    const { LoyaltySheets } = await this.loading.download(() => import('./loyalty-sheets.service'));
    // After an `await` there is no injection context any more, so `inject()` would throw here; the
    // injector kept at construction does the lookup.
    this.injector.get(LoyaltySheets).openLoyaltyInfo();
  }
}
