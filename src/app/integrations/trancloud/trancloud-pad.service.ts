import { Injectable, inject } from '@angular/core';
import { PinPadDeviceService } from '@app/core/providers/pin-pad-device.service';
import { isUnanswered } from '@app/core/messages/vendor-failure';
import { remembered } from '@app/core/storage/remembered';
import { ProviderError } from '@app/records/provider-error';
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
/** After this many milliseconds, a pad is told again to stop asking for a card. */
const cancelPause = 2000;

/** Sends commands to this kiosk's pin pad. */
@Injectable({ providedIn: 'root' })
export class TranCloudPadService {
  private readonly api = inject(TranCloudAPIService);
  private readonly device = inject(PinPadDeviceService);
  private readonly merchant = inject(TranCloudMerchantService);

  /** Comes with each answer and has to be sent with the next request. */
  private sequenceNo = '0010010010';
  /**
   * The pad may still ask for a card, or have charged one, without the app hearing of it, as after a reload.
   */
  isLeftAlone = !!remembered.openCardSale.get();

  constructor() {
    if (this.isLeftAlone) this.free();
  }

  /** Every transaction starts with this. */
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

  /** Answers when a card was read. `unwanted$` emits when the guest cancels. */
  askForCard(sale: TranCloudFields, unwanted$: Observable<void>): Observable<TranCloudAnswer> {
    // The pad may miss the first cancel, or get it before the sale, so it is repeated.
    const cancels$ = unwanted$.pipe(
      switchMap(() => interval(cancelPause)),
      exhaustMap(() => this.cancel().pipe(catchError(() => EMPTY))),
      ignoreElements(),
    );
    remembered.openCardSale.set(true);
    const payment$ = this.send('Transaction', { TranCode: 'EMVSale', CardType: 'Credit' }, sale);
    return merge(payment$, cancels$).pipe(
      first(),
      tap({
        next: () => this.endSale(),
        error: (failure) => (isUnanswered(failure) ? this.free() : this.endSale()),
      }),
    );
  }

  /** Makes the pad stop asking for a card, so that no other guest pays for this sale. */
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

  /** `command` names the operation, `details` holds its data. */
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
    }).pipe(tap(({ SequenceNo }) => (this.sequenceNo = SequenceNo || this.sequenceNo)));
  }
}
