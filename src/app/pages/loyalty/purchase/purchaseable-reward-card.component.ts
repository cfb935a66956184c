/*
 * Decides whether one reward can be bought, and hands the press to its parent, which does the
 * buying. Price and available points give the missing points, and these decide whether a press
 * counts. Two loading states work together: the card's own marks the pressed card, and the
 * parent's flag ends it. The information button opens a separate dialog and buys nothing.
 */
import { Component, computed, effect, inject, input, output, signal } from '@angular/core';
import { ModeService } from '@app/core/mode/mode.service';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { DialogService } from '@app/core/ui/dialog.service';
import { FoodPictureDirective, foodPlaceholder } from '@app/core/ui/food-picture.directive';
import { keepFocus } from '@app/core/ui/keep-focus';
import { PurchaseableReward } from '@app/records/purchaseable-reward';
import { AppStore } from '@app/actions/app-store';
import { NgbTooltip } from '@ng-bootstrap/ng-bootstrap/tooltip';
import { AboutRewardComponent } from './about-reward.component';

/** A reward that costs points. Its button is locked until the member has enough of them. */
@Component({
  selector: 'app-purchaseable-reward-card',
  imports: [BusyButtonComponent, FoodPictureDirective, NgbTooltip],
  templateUrl: './purchaseable-reward-card.component.html',
  styleUrl: './purchaseable-reward-card.component.scss',
  host: { class: 'ov-card' },
})
export class PurchaseableRewardCardComponent {
  readonly purchaseableReward = input.required<PurchaseableReward>();
  readonly availablePoints = input<number | null>();
  readonly pointsUnit = input.required<string>();
  /** The page is buying a reward. The card that was pressed looks busy until this is false again. */
  readonly setLoading = input(false);
  readonly rewardClicked = output<void>();

  private readonly dialogs = inject(DialogService);
  protected readonly mode = inject(ModeService);
  protected readonly app = inject(AppStore).selectSignal(({ app }) => app);

  protected readonly loading = signal(false);
  /**
   * A price of NaN means that the reward has none. The missing points are then NaN as well, and
   * NaN <= 0 is false, so it is not affordable either.
   */
  protected readonly isPriced = computed(() => !isNaN(this.purchaseableReward().pointCost));
  /**
   * Unknown points count as 0. A cost of 60 with 45 points leaves 15 missing, and a negative
   * result means points to spare.
   */
  protected readonly missingPoints = computed(
    () => this.purchaseableReward().pointCost - (this.availablePoints() ?? 0),
  );
  protected readonly isAffordable = computed(() => this.missingPoints() <= 0);
  /**
   * If the brand wants its default imagery, the reward's own picture is ignored. Otherwise that
   * picture comes first, then the brand's default. The placeholder steps in when neither has a
   * URL.
   */
  protected readonly picture = computed(() => {
    const { branding } = this.app();
    const { imageURL } = this.purchaseableReward();
    const common = branding?.default_reward_background_image?.data.full_url;
    return (branding?.show_default_reward_imagery ? common : imageURL || common) || foodPlaceholder;
  });

  constructor() {
    keepFocus();
    // Reads only the parent's flag, so a press alone does not run it again. The flag has to turn
    // true and then false to free the pressed card.
    effect(() => {
      if (!this.setLoading()) this.loading.set(false);
    });
  }

  protected purchaseClicked(): void {
    // A second press on a busy card stops here, before it can emit again. The card sets its own
    // state at once, without waiting for the parent's flag.
    if (this.loading() || !this.isAffordable()) return;
    this.loading.set(true);
    this.rewardClicked.emit();
  }

  protected openInfoModal(event: Event): void {
    // Keeps the click from reaching handlers on the elements around the button and from triggering
    // a default action.
    event.stopPropagation();
    event.preventDefault();
    // Closes open dialogs first, so that descriptions do not pile up.
    this.dialogs.closeAll();
    this.dialogs.open(AboutRewardComponent, {
      inputs: { reward: this.purchaseableReward() },
      windowClass: 'card-info-modal',
    });
  }
}
