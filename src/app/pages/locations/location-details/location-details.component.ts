/*
 * Chooses between the details page for the current mode and a notice that the connection is lost,
 * and keeps trying while it is lost. The resolver's isOutOfReach drives both: it swaps the
 * template and lets the attempts through. The retries live here because the notice replaces the
 * details page, whose own subscriptions end with it. Once the restaurant is in reach, the details
 * page is created anew.
 */
import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { ActivatedRoute } from '@angular/router';
import { ModeService } from '@app/core/mode/mode.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { BusyButtonComponent } from '@app/core/ui/busy-button.component';
import { EmptyStateComponent } from '@app/core/ui/empty-state.component';
import { SetRouteBack, UpdateTitle } from '@app/actions/app.actions';
import { AppStore } from '@app/actions/app-store';
import { Subject, exhaustMap, filter, interval, merge } from 'rxjs';
import { LocationResolver } from '../location.resolver';
import { DesktopLocationDetailsComponent } from './desktop-location-details.component';
import { MobileLocationDetailsComponent } from './mobile-location-details.component';

@Component({
  selector: 'app-location-details',
  imports: [
    BusyButtonComponent,
    DesktopLocationDetailsComponent,
    EmptyStateComponent,
    MobileLocationDetailsComponent,
  ],
  template: `
    @if (resolver.isOutOfReach()) {
      <app-empty-state icon="bi-wifi-off" role="status">
        <h1>We lost the connection</h1>
        <p>We keep trying to reach this restaurant.</p>
        <button type="button" class="ov-primary-btn" [appBusy]="isTrying()" (click)="tryAgain()">
          Try Again
        </button>
      </app-empty-state>
    } @else {
      @switch (mode.mode) {
        @case ('mobile') {
          <app-mobile-location-details />
        }
        @case ('desktop') {
          <app-desktop-location-details />
        }
      }
    }
  `,
  styleUrl: '../../../core/ui/full-page.scss',
})
export class LocationDetailsComponent {
  private readonly route = inject(ActivatedRoute);
  protected readonly resolver = inject(LocationResolver);
  protected readonly mode = inject(ModeService);

  private readonly attempts = new Subject<void>();
  /** The guest has pressed "Try Again". */
  protected readonly isTrying = signal(false);

  constructor() {
    inject(AppStore).dispatch([new UpdateTitle('location details'), new SetRouteBack(pageSlug('locations'))]);
    // Presses of the button and a tick every five seconds share one path. Ticks pass unused while
    // the restaurant is in reach. exhaustMap ignores new triggers during an attempt, so a slow one
    // isn't cancelled by the next tick. The id is read afresh for each attempt.
    merge(this.attempts, interval(5000))
      .pipe(
        filter(() => this.resolver.isOutOfReach()),
        exhaustMap(() => this.resolver.resolve(this.route.snapshot.params['id'])),
        takeUntilDestroyed(),
      )
      .subscribe(() => this.isTrying.set(false));
  }

  /**
   * The flag is set before the attempt starts, or an answer that came at once would be overwritten
   * and leave the button busy. A press during a running attempt starts no second one; the button
   * stays busy until the running one answers.
   */
  protected tryAgain(): void {
    this.isTrying.set(true);
    this.attempts.next();
  }
}
