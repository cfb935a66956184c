import { Injectable, inject } from '@angular/core';
import { PinPadDeviceService } from '@app/core/providers/pin-pad-device.service';
import { isUnanswered } from '@app/core/messages/vendor-failure';
import { remembered } from '@app/core/storage/remembered';
import { ProviderError } from '@app/integrations/records/provider-error';
import {
  EMPTY,
  Observable,
  catchError,
  defer,
  delay,
  exhaustMap,
  first,
  ignoreElements,
  interval,
  merge,
  of,
  switchMap,
  takeWhile,
  tap,
  timer,
} from 'rxjs';
import { TranCloudAPIService } from './trancloud-api.service';
import { TranCloudMerchantService } from './trancloud-merchant.service';
import { TranCloudAnswer, TranCloudFields } from './trancloud-records';

/** Milliseconds that a pad needs after a reset. */
const resetPause = 1600;
/** Milliseconds until a pad is told once more to stop asking for a card. */
const cancelPause = 2000;

/** Says to this kiosk's pin pad what to do. */
@Injectable({ providedIn: 'root' })
export class TranCloudPadService {
  private readonly api = inject(TranCloudAPIService);
  private readonly device = inject(PinPadDeviceService);
  private readonly merchant = inject(TranCloudMerchantService);

  /** Of the latest answer; the next request carries it. */
  private sequenceNo = '0010010010';
  /** It may ask for a card, or have charged one, and nobody hears of it, as after a reload. */
  isLeftAlone = remembered.openCardSale.get() !== null;

  constructor() {
    if (this.isLeftAlone) this.free();
  }

  /** What every transaction begins with. */
  makeReady(): Observable<TranCloudAnswer> {
    return defer(() => (this.isLeftAlone ? this.cancel() : of(null))).pipe(
      switchMap(() => this.reset()),
      delay(resetPause),
    );
  }

  reset(): Observable<TranCloudAnswer> {
    return this.send('Transaction', { TranCode: 'EMVPadReset' });
  }

  cancel(): Observable<TranCloudAnswer> {
    return this.send('Admin', { TranCode: 'TransactionCancel' }).pipe(
      tap(() => {
        if (this.isLeftAlone) this.endSale();
      }),
    );
  }

  /** Answers when a card was read. `unwanted$`: the guest has turned away. */
  askForCard(sale: TranCloudFields, unwanted$: Observable<void>): Observable<TranCloudAnswer> {
    // The pad may not hear of the first cancel, or hear of it before the sale.
    const cancels$ = unwanted$.pipe(
      switchMap(() => interval(cancelPause)),
      exhaustMap(() => this.cancel().pipe(catchError(() => EMPTY))),
      ignoreElements(),
    );
    remembered.openCardSale.set('');
    const payment$ = this.send('Transaction', { TranCode: 'EMVSale', CardType: 'Credit' }, sale);
    return merge(payment$, cancels$).pipe(
      first(),
      tap({
        next: () => this.endSale(),
        error: (failure) => (isUnanswered(failure) ? this.free() : this.endSale()),
      }),
    );
  }

  /** Nobody's card may pay any more. */
  private free(): void {
    this.isLeftAlone = true;
    timer(0, cancelPause)
      .pipe(
        takeWhile(() => this.isLeftAlone),
        exhaustMap(() => this.makeReady().pipe(catchError(() => EMPTY))),
      )
      .subscribe();
  }

  private endSale(): void {
    this.isLeftAlone = false;
    remembered.openCardSale.clear();
  }

  /** `command` says what to do, `details` with what. */
  send(
    kind: 'Transaction' | 'Admin',
    command: TranCloudFields,
    details: TranCloudFields = {},
  ): Observable<TranCloudAnswer> {
    return defer(() => {
      const { merchantID, tranDeviceID } = this.merchant;
      if (!merchantID || !tranDeviceID) {
        throw new ProviderError('This card reader is not configured. Please pay at the counter.');
      }
      const { pinPadType, pinPadProvider, pinPadMACAddress, pinPadAddressType } = this.device;
      return this.api.processEMVTransaction({
        [kind]: {
          MerchantID: merchantID,
          POSPackageID: 'EMVUSClient:1.65',
          ...command,
          SecureDevice: `${pinPadType}_${pinPadProvider}`,
          SequenceNo: this.sequenceNo,
          TranDeviceID: tranDeviceID,
          ...details,
          PinPadMACAddress: pinPadAddressType === 'MAC' ? pinPadMACAddress : '',
          PinPadIpAddress: pinPadAddressType === 'IP' ? pinPadMACAddress : '',
          PinPadIpPort: '12000',
        },
      });
    }).pipe(tap(({ SequenceNo }) => (this.sequenceNo = SequenceNo)));
  }
}
