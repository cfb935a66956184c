import { DatePipe } from '@angular/common';
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { DirectusService } from '@app/core/cms/directus.service';
import { AmountPipe } from '@app/core/ui/amount.pipe';
import { AppStore } from '@app/actions/app-store';
import { LoyaltyTierProgressComponent } from '@app/pages/loyalty/loyalty-tier-progress.component';
import { PointsProgressDialComponent } from '@app/pages/loyalty/points-progress-dial.component';

/** The header of the member's pages on desktops, with the name and the points. */
@Component({
  selector: 'app-loyalty-header',
  imports: [AmountPipe, DatePipe, LoyaltyTierProgressComponent, PointsProgressDialComponent],
  templateUrl: './loyalty-header.component.html',
  styleUrl: './loyalty-header.component.scss',
})
export class LoyaltyHeaderComponent {
  private readonly store = inject(AppStore);

  protected readonly app = this.store.selectSignal(({ app }) => app);
  protected readonly user = this.store.selectSignal(({ user }) => user.user);
  protected readonly balances = this.store.selectSignal(({ user }) => user.rewardPoints);
  protected readonly loyaltySettings = toSignal(inject(DirectusService).getPaytronixSettings());
}
