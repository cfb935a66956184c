import { Injectable, Injector, inject } from '@angular/core';
import { PinPadProvider } from '@app/integrations/records/providers/pin-pad-provider';
import { ProviderKey } from '@app/integrations/records/providers/provider-keys';
import { AppStore } from '@app/actions/app-store';
import { Observable, of, switchMap, take } from 'rxjs';
import { findVendor } from './vendors';

/** Datacap's pin pads are another service than its tokens, so they have a vendor of their own. */
const pinPads: Record<string, ProviderKey> = { stripe: 'stripe', datacap: 'trancloud' };

/** Hands out the card reader that this kiosk is configured for. */
@Injectable({ providedIn: 'root' })
export class CardTerminalService {
  private readonly store = inject(AppStore);
  private readonly injector = inject(Injector);

  /** Answers once: null when the kiosk has no reader. Another configuration counts from the next call on. */
  getService(): Observable<PinPadProvider | null> {
    return this.store
      .select(({ app }) => app.kioskConfig)
      .pipe(
        take(1),
        switchMap((kiosk) => this.chooseService(kiosk?.pin_pad_provider)),
      );
  }

  /** `name` is a kiosk's `pin_pad_provider`. */
  chooseService(name: string | null | undefined): Observable<PinPadProvider | null> {
    const vendor = findVendor(pinPads[name ?? '']);
    return vendor?.serves('pin_pad_provider') ? this.injector.get(vendor.provider) : of(null);
  }
}
