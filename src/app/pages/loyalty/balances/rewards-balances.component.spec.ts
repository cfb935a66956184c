/*
 * Renders the loyalty balance dialog with different totals and checks the line that names the
 * points.
 */
import { TestBed } from '@angular/core/testing';
import { RewardsBalances } from '@app/records/rewards-balances';
import { startApp } from '@testing/start-app';
import { NgbActiveModal } from '@ng-bootstrap/ng-bootstrap/modal';
import { RewardsBalancesComponent } from './rewards-balances.component';

// Covers the brand's unit with a threshold, the same unit next to dollars, and the fallback
// "points". That stays in lower case here, because a CSS class capitalizes it.
it.each([
  [{ pointsUnit: 'Stars', pointsThreshold: 200 }, 'Stars: 120/200'],
  [{ pointsUnit: 'Stars', bankedRewards: 5 }, 'Stars/Dollars: 120 Stars, $5.00'],
  [{ bankedRewards: 5 }, 'points/Dollars: 120 points, $5.00'],
])('calls the points what the brand calls them (%o)', async (balances, expected) => {
  await startApp({ providers: [NgbActiveModal] });
  const fixture = TestBed.createComponent(RewardsBalancesComponent);
  fixture.componentRef.setInput('balanceTotals', { points: 120, ...balances } as RewardsBalances);
  fixture.detectChanges();
  const element: HTMLElement = fixture.nativeElement;
  // The first paragraph is the fixed introduction, so the totals are in the second.
  expect(element.querySelectorAll('p')[1].textContent!.trim()).toBe(expected);
});
