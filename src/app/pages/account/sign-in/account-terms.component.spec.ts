/*
 * Clicks the link to the terms on each platform. Native apps must cancel the click and hand the
 * address to `InAppBrowserService`, while browsers keep the link's own way into a new tab.
 */
import { TestBed } from '@angular/core/testing';
import { InAppBrowserService } from '@app/core/platform/in-app-browser.service';
import { PlatformService } from '@app/core/platform/platform.service';
import { startApp } from '@testing/start-app';
import { AccountTermsComponent } from './account-terms.component';

it.each([
  ['ios', 'solmasa', 'capacitor://order.example', 'https://order.example/terms-and-conditions'],
  ['android', 'solmasa', 'https://order.example', 'https://order.example/terms-and-conditions'],
  ['ios', 'solmasa-spendgo', 'capacitor://order.example', 'https://www.spendgo.com/terms'],
  ['web', 'solmasa', 'https://order.example', null],
])(
  'opens the terms over the %s app at %s, and in a new tab of browsers',
  async (name, brand, site, opened) => {
    const open = vi.fn();
    await startApp({
      brand,
      providers: [
        { provide: PlatformService, useValue: { name, isNative: name !== 'web' } },
        { provide: InAppBrowserService, useValue: { open } },
      ],
    });
    // Set before the component is created. On iOS the app's own address has the capacitor scheme,
    // yet the terms are expected under https.
    jsdom.reconfigure({ url: `${site}/user/create-account` });
    const page: HTMLElement = TestBed.createComponent(AccountTermsComponent).nativeElement;
    const terms = await vi.waitUntil(() => page.querySelector('a'));
    // Without `cancelable`, `defaultPrevented` would stay false even if the handler stopped the
    // click.
    const click = new MouseEvent('click', { cancelable: true });
    terms.dispatchEvent(click);
    expect([click.defaultPrevented, terms.target]).toEqual([!!opened, '_blank']);
    expect(open.mock.calls).toEqual(opened ? [[opened]] : []);
  },
);
