/*
 * Follows a member's dollars through two redemptions, against the started app with a signed-in
 * sample member. It checks that the reward appears while dollars remain, and that the amount forms
 * vanish once none are left.
 */
import { TestBed } from '@angular/core/testing';
import { RedeemRewardPoints, SignIn } from '@app/actions/user.actions';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { BankedDollarsModalComponent } from '@app/pages/loyalty/banked-dollars/banked-dollars-modal.component';
import { RewardsSectionsComponent } from './rewards-sections.component';

// The first check, that `$1 off` is absent, proves that the later text comes from the redemption.
it('shows a reward made of some of the dollars, though others are left', async () => {
  const app = await startApp({ brand: 'solmasa-punchh' });
  await run(app, new SignIn('ana+dollars@example.com', 'sample-password'));
  await app.settled();
  const element: HTMLElement = TestBed.createComponent(RewardsSectionsComponent).nativeElement;
  expect(element.textContent).not.toContain('$1 off');
  await run(app, new RedeemRewardPoints(1));
  await vi.waitFor(() => expect(element.textContent).toContain('$1 off'));
  expect(element.textContent).toContain('Current Dollars');

  // Without dollars, neither this page nor the phones' sheet asks how many.
  const sheet = TestBed.createComponent(BankedDollarsModalComponent).nativeElement as HTMLElement;
  // Counts the amount forms in the page and in the sheet, in that order: `[1, 1]` means that both
  // ask, `[0, 0]` that neither does.
  const fields = () => [element, sheet].map((each) => each.querySelectorAll('app-dollar-amount-form').length);
  await vi.waitFor(() => expect(fields()).toEqual([1, 1]));
  await run(app, new RedeemRewardPoints(2));
  await vi.waitFor(() => expect(fields()).toEqual([0, 0]));
  expect(element.textContent).toContain('$2 off');
  expect(element.textContent).not.toContain('Create');
});
