/*
 * Renders the navigation for a brand that gives its sections no titles and checks the names that
 * stand in for them.
 */
import { TestBed } from '@angular/core/testing';
import { startApp } from '@testing/start-app';
import { DashboardNavigationSectionComponent } from './dashboard-navigation-section.component';

it('names the pages where the brand hasn’t', async () => {
  const app = await startApp({ brand: 'brinworth-plain' });
  const { nativeElement } = TestBed.createComponent(DashboardNavigationSectionComponent);
  await app.settled();
  // The template puts line breaks around each title, hence the trim.
  const names = [...nativeElement.querySelectorAll('a')].map((link) => link.textContent.trim());
  expect(names).toEqual(['Dashboard', 'Previous Orders', 'Saved Payments', 'Edit Profile']);
});
