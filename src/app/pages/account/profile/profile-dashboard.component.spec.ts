import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { LogOut, SignIn } from '@app/actions/user.actions';
import { answerNext } from '@testing/answer-next';
import { run } from '@testing/orders';
import { startApp } from '@testing/start-app';
import { ProfileDashboardComponent } from './profile-dashboard.component';

it('leaves nothing of a member on the screen', async () => {
  const app = await startApp({ path: '/profile' });
  await run(app, new SignIn('ana+shell@example.com', 'sample-password'));
  const router = app.inject(Router);
  await router.navigateByUrl('/profile');
  TestBed.createComponent(ProfileDashboardComponent);

  await answerNext({ call: 'DELETE .*/users/' });
  await expect(run(app, new LogOut())).rejects.toBeDefined();
  expect(router.url).toBe('/profile');
  await run(app, new LogOut());
  await vi.waitFor(() => expect(router.url).toBe('/locations'));
});
