import { Injectable, inject } from '@angular/core';
import { PinPadDeviceService } from '@app/core/providers/pin-pad-device.service';
import { isUnanswered } from '@app/core/texts/vendor-failure';
import { toDollars } from '@app/core/utility/to-dollars';
import { KioskConfig } from '@app/integrations/records/cms/kiosk-config';
import { PinPadSaleResult } from '@app/integrations/records/pin-pad-sale-result';
import { ProviderError } from '@app/integrations/records/provider-error';
import { PinPadProvider } from '@app/integrations/records/providers/pin-pad-provider';
import { environment } from '@environments/environment';
import {
  EMPTY,
  Observable,
  Subject,
  catchError,
  concatMap,
  defer,
  delay,
  map,
  of,
  raceWith,
  switchMap,
  tap,
  throwError,
} from 'rxjs';
import { TranCloudAPIService } from './trancloud-api.service';
import { TranCloudMerchantService } from './trancloud-merchant.service';
import { TranCloudAnswer, TranCloudFields } from './trancloud-records';
import { isDone, toSaleResult } from './trancloud-sale';

/** A pad needs this long after a reset, in milliseconds. */
const resetPause = 1600;
const testModeKey = 'testModeSet';

const lostAnswer =
  'We lost the connection before the card reader could confirm your payment. Please ask our crew whether your card was charged before you pay again.';

/** Takes a kiosk's card payments on a pin pad of Datacap's. */
@Injectable({ providedIn: 'root' })
export class TranCloudService implements PinPadProvider {
  readonly key = 'trancloud';
  private readonly api = inject(TranCloudAPIService);
  private readonly device = inject(PinPadDeviceService);
  private readonly merchant = inject(TranCloudMerchantService);

  /** Of the latest answer; the next request carries it. */
  private sequenceNo = '0010010010';
  private invoiceNo = 1;
  private readonly debug = location.hostname.includes(environment.tranCloud.testHost);
  private readonly transactionCancelled$ = new Subject<void>();
  /** What a payment can be given back by. */
  private readonly receipts = new Map<string, TranCloudFields>();

  setupKioskConfig(config: KioskConfig): Observable<unknown> {
    this.device.updateStoredPinPadAddressType(config.mac_or_ip ? 'IP' : 'MAC');
    this.device.updateStoredPinPadMACAddress(config.device_address ?? '');
    this.device.updateStoredPinPadProvider(config.pin_pad_provider);
    this.device.updateStoredPinPadType(config.pin_pad_type);
    return this.merchant
      .setupTrancloudConfig(config.location_id)
      .pipe(switchMap(() => this.connectToReader()));
  }

  connectToReader(): Observable<unknown> {
    const isTestModeMissing = this.debug && localStorage.getItem(testModeKey) !== 'true';
    return (isTestModeMissing ? this.setTestMode() : of(null)).pipe(switchMap(() => this.resetWithPause()));
  }

  processSale(totalCents: number): Observable<PinPadSaleResult> {
    const cancelled$ = this.transactionCancelled$.pipe(
      map(() => {
        throw new ProviderError('Transaction canceled');
      }),
    );
    return this.resetWithPause().pipe(
      // Once the pad asks for a card, only its own answer ends the sale.
      raceWith(cancelled$),
      concatMap(() => this.creditCardSale(totalCents)),
      tap(() => this.resetQuietly()),
    );
  }

  cancelTransaction(): Observable<unknown> {
    return defer(() => {
      this.transactionCancelled$.next();
      return this.send('Admin', { TranCode: 'TransactionCancel' });
    });
  }

  resetPinPad(): Observable<TranCloudAnswer> {
    return this.send('Transaction', { TranCode: 'EMVPadReset' });
  }

  displayCart = () => EMPTY;

  /** Only once: the second of two returns would be a gift. A payment that this pad doesn't know stays as it is. */
  refundTransaction(paymentID: string, cents: number): Observable<unknown> {
    return defer(() => {
      const receipt = this.receipts.get(paymentID);
      if (!receipt) return EMPTY;
      this.receipts.delete(paymentID);
      return this.resetWithPause().pipe(
        switchMap(() =>
          this.send('Transaction', {
            TranType: 'Credit',
            TranCode: 'ReturnByRecordNo',
            ...receipt,
            Amount: { Purchase: toDollars(cents) },
            Frequency: 'OneTime',
          }),
        ),
        map((answer) => {
          if (!isDone(answer)) throw new ProviderError(answer.TextResponse);
          return answer;
        }),
        tap(() => this.resetQuietly()),
      );
    });
  }

  private creditCardSale(totalCents: number): Observable<PinPadSaleResult> {
    const InvoiceNo = String(this.invoiceNo++).padStart(3, '0');
    return this.send('Transaction', {
      TranCode: 'EMVSale',
      CardType: 'Credit',
      InvoiceNo,
      RefNo: InvoiceNo,
      RecordNo: 'RecordNumberRequested',
      Frequency: 'OneTime',
      Amount: { Purchase: toDollars(totalCents) },
      OKAmount: 'Disallow',
    }).pipe(
      map((answer) => {
        const result = toSaleResult(answer);
        const { RecordNo } = answer;
        if (RecordNo) this.receipts.set(result.id, { InvoiceNo, RefNo: result.id, RecordNo });
        return result;
      }),
      catchError((failure) =>
        throwError(() =>
          isUnanswered(failure) && !(failure instanceof ProviderError)
            ? new ProviderError(lostAnswer, { cause: failure })
            : failure,
        ),
      ),
    );
  }

  /** On Datacap's test systems pads have to be told. */
  private setTestMode(): Observable<unknown> {
    return this.send('Admin', { TranCode: 'TestMode' }).pipe(
      tap(({ CmdStatus }) => localStorage.setItem(testModeKey, String(CmdStatus !== 'Error'))),
    );
  }

  private resetWithPause(): Observable<unknown> {
    return this.resetPinPad().pipe(delay(resetPause));
  }

  private resetQuietly(): void {
    this.resetPinPad().subscribe({ error: () => {} });
  }

  private send(kind: 'Transaction' | 'Admin', fields: TranCloudFields): Observable<TranCloudAnswer> {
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
          SecureDevice: `${pinPadType}_${pinPadProvider}`,
          SequenceNo: this.sequenceNo,
          TranDeviceID: tranDeviceID,
          ...fields,
          PinPadMACAddress: pinPadAddressType === 'MAC' ? pinPadMACAddress : '',
          PinPadIpAddress: pinPadAddressType === 'IP' ? pinPadMACAddress : '',
          PinPadIpPort: '12000',
        },
      });
    }).pipe(tap(({ SequenceNo }) => (this.sequenceNo = SequenceNo)));
  }
}
