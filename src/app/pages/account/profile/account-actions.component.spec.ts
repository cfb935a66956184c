/*
 * Clicks the Facebook button with a stubbed login and a stubbed loyalty vendor, then checks the
 * messages and whether the vendor was asked to connect. The stubs are in place before the app
 * starts, and the settings are changed before the component is created.
 */
import { Injectable } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { FacebookAccount, FacebookLoginService } from '@app/core/platform/facebook-login.service';
import { vendors } from '@app/integrations/vendors';
import { VendorProvider } from '@app/integrations/vendor-provider';
import { Store } from '@ngxs/store';
import { startApp } from '@testing/start-app';
import { toasts } from '@testing/toasts';
import { of } from 'rxjs';
import { AccountActionsComponent } from './account-actions.component';

// A row holds its title, what the login returns and the expected messages. A cancelled login stays
// silent, while an account without an address gives an error.
it.each<[string, FacebookAccount | null, string[]]>([
  ['a whole account', { userID: '1', token: 't', email: 'lu@example.com' }, []],
  ['a cancelled sign-in', null, []],
  [
    'an account without an e-mail address',
    { userID: '1', token: 't' },
    ['There was an error retrieving your info from Facebook. Please try again later.'],
  ],
])('connects Facebook: %s', async (_, account, messages) => {
  const connect = vi.fn(() => of(true));
  @Injectable({ providedIn: 'root' })
  class LoyaltyProgram extends VendorProvider {
    readonly key = 'paytronix';
    registerApp = () => of(true);
    connectWithFacebook = connect;
  }
  // Whoever loads this vendor gets the class above, whose connectWithFacebook() is the spy.
  vi.spyOn(vendors.find('paytronix')!, 'load').mockResolvedValue(LoyaltyProgram as never);
  const facebook = { prepare: () => {}, logIn: async () => account };
  const providers = [{ provide: FacebookLoginService, useValue: facebook }];
  const app = await startApp({ brand: 'solmasa', providers });
  const { snapshot } = app.store;
  const mainSettings = { ...snapshot.app.mainSettings, fb_app_id: '1' };
  // reset() replaces the whole state, so the copies carry over everything except the one changed
  // setting.
  app.inject(Store).reset({ ...snapshot, app: { ...snapshot.app, mainSettings } });

  const fixture = TestBed.createComponent(AccountActionsComponent);
  fixture.autoDetectChanges();
  const button: HTMLElement = fixture.nativeElement.querySelector('.ov-facebook-btn');
  button.click();
  await vi.waitFor(() => {
    expect(toasts()).toEqual(messages);
    // Only the account with an address may reach the vendor: one call there, none in the other two
    // rows.
    expect(connect).toHaveBeenCalledTimes(account?.email ? 1 : 0);
    // The button must be free again after success, cancellation and failure alike.
    expect(button.ariaBusy).toBeNull();
  });
});
