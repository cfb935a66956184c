/*
 * Checks when the member's name is an h1 in the header, by moving the router while one header
 * instance stays alive.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { SignIn } from '@app/actions/user.actions';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { LoyaltyHeaderComponent } from './loyalty-header.component';

it('leaves the main heading to the page, except on the dashboard', async () => {
  const app = await startApp({ brand: 'solmasa' });
  await run(app, new SignIn('ana+header@example.com', 'sample-password'));
  await app.settled();
  const header: HTMLElement = TestBed.createComponent(LoyaltyHeaderComponent).nativeElement;
  const router = app.inject(Router);

  await router.navigateByUrl('/profile');
  await vi.waitFor(() => expect(header.querySelector('h1')?.textContent).toBe('Ana Lee'));
  await router.navigateByUrl('/profile/edit');
  await vi.waitFor(() => expect(header.querySelector('h1')).toBeNull());
  // Without this check an empty header would pass as well, since it has no h1 either.
  expect(header.textContent).toContain('Ana Lee');
});
