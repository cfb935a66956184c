/*
 * Follows one reward from the trade to the checkout: a member puts the matching product in the
 * basket, trades points for the reward, redeems it and sees it applied. The dish comes first, so
 * that the reward has something to make free.
 */
import { solmasa } from '../sample-backend/brands/solmasa/solmasa';
import { expect, journey, orderForPickup, signIn } from './journey';

journey(
  'a member trades points for a reward and spends it in the basket',
  async ({ page, visit, isMobile }) => {
    await visit('/user/login', solmasa);
    await signIn(page, 'ana+trade@example.com');

    await visit('/menu/mercado', solmasa);
    await orderForPickup(page, 'Churros', 'Sweet');

    await visit('/profile/rewards', solmasa);
    const churros = page.locator('app-reward-card').filter({ hasText: 'Free Churros' });
    await expect(churros).toContainText('x1');
    // Two quick presses must trade only once: the count goes from x1 to x2, not to x3.
    await page.getByRole('button', { name: 'Trade points Free Churros' }).dblclick();
    await expect(churros).toContainText('x2');
    await expect(page.getByText('You have').filter({ hasText: '277' }).first()).toBeVisible();

    await churros.getByRole('button', { name: 'Redeem' }).click();
    await expect(page.getByText('Reward added to cart')).toBeVisible();
    await expect(churros.getByRole('button', { name: 'Remove' })).toBeVisible();

    await page.getByRole('banner').getByRole('button', { name: /^Cart/ }).click();
    await page.getByRole('button', { name: 'Checkout' }).click();
    // The narrow layout has one more step between the basket and the checkout.
    if (isMobile) await page.getByRole('button', { name: 'Continue to Checkout' }).click();
    await expect(page.getByText('Free Churros applied to basket')).toBeVisible();
  },
);
