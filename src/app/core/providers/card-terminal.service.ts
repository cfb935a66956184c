import { Injectable, Injector, inject } from '@angular/core';
import { PinPadProvider } from '@app/records/providers/pin-pad-provider';
import { ProviderKey } from '@app/records/providers/provider-keys';
import { AppStore } from '@app/actions/app-store';
import { Observable, of, switchMap, take } from 'rxjs';
import { VendorTable } from './vendor-table';

/** Datacap's pin pads belong to another service than its card tokens, and so to another vendor here. */
const pinPads: Record<string, ProviderKey> = { stripe: 'stripe', datacap: 'trancloud' };

/** Hands out the card reader that is configured for this kiosk. */
@Injectable({ providedIn: 'root' })
export class CardTerminalService {
  private readonly store = inject(AppStore);
  private readonly injector = inject(Injector);
  private readonly vendors = inject(VendorTable);

  /**
   * Answers once; null if the kiosk has no reader. If the configuration changes, the next call uses the new
   * one.
   */
  getService(): Observable<PinPadProvider | null> {
    return this.store
      .select(({ app }) => app.kioskConfig)
      .pipe(
        take(1),
        switchMap((kiosk) => this.chooseService(kiosk?.pin_pad_provider)),
      );
  }

  /** `name` is the kiosk's `pin_pad_provider`. */
  chooseService(name: string | null | undefined): Observable<PinPadProvider | null> {
    const vendor = this.vendors.find(pinPads[name ?? '']);
    return vendor?.serves('pin_pad_provider') ? this.injector.get(vendor.provider) : of(null);
  }
}
