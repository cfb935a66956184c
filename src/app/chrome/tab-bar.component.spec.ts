/*
 * Starts the app under several brands, opens a page and checks which tabs the bar offers and which
 * one it marks as current.
 */
import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { PlatformService } from '@app/core/platform/platform.service';
import { PushNotificationsService } from '@app/core/platform/push-notifications.service';
import { startApp } from '@testing/start-app';
import { TabBarComponent } from './tab-bar.component';

/**
 * Stand for a native iOS app whose push notifications aren't supported.
 */
const providers = [
  { provide: PlatformService, useValue: { name: 'ios', isNative: true } },
  { provide: PushNotificationsService, useValue: { isSupported: false, onRegistered: async () => {} } },
];

// The first row marks "Order" on a page that isn't that tab's own target. In the last one the
// brand names its ordering tab "Tacos" and has rewards.
it.each([
  ['brinworth', '/locations', ['Home', 'Order', 'More'], 'Order'],
  ['brinworth-plain', '/more', ['Home', 'Order', 'More'], 'More'],
  ['solmasa', '/', ['Home', 'Tacos', 'Rewards', 'More'], 'Home'],
] as const)(
  'gives %s a tab for each thing that it offers, and marks %s',
  async (brand, page, titles, marked) => {
    const app = await startApp({ brand, providers });
    // Navigates before the bar is created, so that its first render already has the right page
    // open.
    await app.inject(Router).navigateByUrl(page);
    const fixture = TestBed.createComponent(TabBarComponent);
    fixture.detectChanges();
    const bar: HTMLElement = fixture.nativeElement;

    const tabs: HTMLElement[] = [...bar.querySelectorAll('button')];
    expect(tabs.map((tab) => tab.textContent.trim())).toEqual(titles);
    expect(bar.querySelector('[aria-current]')!.textContent.trim()).toBe(marked);
  },
);
