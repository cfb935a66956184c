import { Injectable } from '@angular/core';
import { findVendor } from '@app/core/providers/vendors';
import { ProviderError } from '@app/integrations/records/provider-error';
import { markRefusal } from '@app/integrations/records/refusal';
import { Provider } from '@app/integrations/records/providers/provider-keys';
import { User } from '@app/integrations/records/user';
import { VendorProvider } from '@app/integrations/vendor-provider';
import { startApp } from '@testing/start-app';
import { of, throwError } from 'rxjs';
import { LoyaltyPageService } from './loyalty-page.service';

/** A loyalty program that knows a single receipt. */
@Injectable({ providedIn: 'root' })
class LoyaltyProgram extends VendorProvider<never> implements Provider {
  readonly key = 'paytronix';

  registerApp = () => of(true);
  getPointsBalance = () => of({ points: 70 });
  redeemPointsFromScanner = (code: string) =>
    code === '4711'
      ? of(null)
      : throwError(() => markRefusal(new ProviderError('Code out of range'), { kind: 'unknown-receipt' }));
}

it('takes the codes of receipts until one is redeemed', async () => {
  vi.spyOn(findVendor('paytronix')!, 'load').mockResolvedValue(LoyaltyProgram);
  const app = await startApp({ brand: 'solmasa' });
  app.inject(LoyaltyPageService).open({ firstName: 'Ana' } as User, null, false);
  const sheet = await vi.waitFor(() => {
    const content = document.querySelector('ion-modal form')!;
    return content.closest('ion-modal')!;
  });
  expect(sheet.textContent).toContain('Hello, Ana');

  const redeem = (code: string) => {
    sheet.querySelector('input')!.value = code;
    sheet.querySelector<HTMLElement>('form button')!.click();
  };
  const toasts = () => Array.from(document.querySelectorAll('ion-toast'), ({ message }) => message);
  redeem('1');
  await vi.waitFor(() => expect(toasts()).toContain('Invalid Receipt Number'));
  expect(sheet.isConnected).toBe(true);
  redeem('4711');
  const thanks = app.store.snapshot.app.textField!.redeem_code_success_text;
  await vi.waitFor(() => expect(toasts()).toContain(thanks));
  await vi.waitFor(() => expect(sheet.isConnected).toBe(false));
});
