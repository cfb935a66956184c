import { Injectable, inject } from '@angular/core';
import { PinPadDeviceService } from '@app/core/providers/pin-pad-device.service';
import { ToastService, untilTouched } from '@app/core/messages/toast.service';
import { isUnanswered } from '@app/core/messages/vendor-failure';
import { remembered } from '@app/core/storage/remembered';
import { toDollars } from '@app/core/utility/to-dollars';
import { KioskConfig } from '@app/records/cms/kiosk-config';
import { PinPadSaleResult } from '@app/records/pin-pad-sale-result';
import { ProviderError } from '@app/records/provider-error';
import { PinPadProvider } from '@app/records/providers/pin-pad-provider';
import { environment } from '@environments/environment';
import { EMPTY, Observable, Subject, catchError, concatMap, defer, map, of, switchMap, tap } from 'rxjs';
import { unlessCanceled } from '../unless-canceled';
import { downloadFailure } from './trancloud-download';
import { TranCloudMerchantService } from './trancloud-merchant.service';
import { TranCloudPadService } from './trancloud-pad.service';
import { receipts } from './trancloud-receipts';
import { TranCloudAnswer, TranCloudFields } from './trancloud-records';
import { confirmed, lostAnswer, notCharged, toSaleResult, unlessRefused } from './trancloud-sale';

/** Takes a kiosk's card payments with a pin pad of Datacap's. */
@Injectable({ providedIn: 'root' })
export class TranCloudService implements PinPadProvider {
  readonly key = 'trancloud';
  private readonly pad = inject(TranCloudPadService);
  private readonly device = inject(PinPadDeviceService);
  private readonly merchant = inject(TranCloudMerchantService);
  private readonly toast = inject(ToastService);

  private invoiceNo = 1;
  private readonly debug = isTestHost();
  private readonly transactionCancelled$ = new Subject<void>();
  /** The kiosk was reloaded while the pad asked for a card. */
  private hasLostSale = this.pad.isLeftAlone;

  constructor() {
    // Also for a guest who now wants to pay at the counter.
    if (this.hasLostSale) this.toast.danger(lostSale().message, untilTouched);
  }

  setupKioskConfig(config: KioskConfig): Observable<unknown> {
    this.device.updateStoredPinPadAddressType(config.mac_or_ip ? 'IP' : 'MAC');
    this.device.updateStoredPinPadMACAddress(config.device_address ?? '');
    this.device.updateStoredPinPadProvider(config.pin_pad_provider);
    this.device.updateStoredPinPadType(config.pin_pad_type);
    return this.merchant.setupTrancloudConfig(config.location_id).pipe(
      switchMap(() => this.connectToReader()),
      // The start page is for the next guest.
      tap(() => (this.hasLostSale = false)),
    );
  }

  connectToReader(): Observable<unknown> {
    const isTestModeMissing = this.debug && !remembered.isTestModeSet.get();
    return (isTestModeMissing ? this.setTestMode() : of(null)).pipe(
      switchMap(() => this.pad.makeReady()),
      map(unlessRefused),
    );
  }

  processSale(totalCents: number): Observable<PinPadSaleResult> {
    return defer(() => {
      this.tellOfLostSale();
      return this.pad.makeReady();
    }).pipe(
      catchError((failure) => {
        // The sale before this one may have charged the card.
        const isOpen = this.pad.isLeftAlone && !(failure instanceof ProviderError);
        throw isOpen ? lostAnswer(failure) : notCharged(failure);
      }),
      // Once the pad asks for a card, only its own answer ends the sale.
      unlessCanceled(this.transactionCancelled$),
      concatMap(() => this.creditCardSale(totalCents)),
    );
  }

  cancelTransaction(): Observable<unknown> {
    return defer(() => {
      this.transactionCancelled$.next();
      return this.pad.cancel();
    }).pipe(map(unlessRefused));
  }

  resetPinPad(): Observable<unknown> {
    return this.pad.reset().pipe(map(unlessRefused));
  }

  displayCart = () => EMPTY;

  /** Does nothing if this kiosk doesn't know the payment, or has already given it back. */
  refundTransaction(paymentID: string, cents: number): Observable<unknown> {
    return defer(() => {
      const receipt = receipts.find(paymentID, cents);
      if (!receipt) return EMPTY;
      const { InvoiceNo, RefNo, RecordNo } = receipt;
      return this.pad.makeReady().pipe(
        // Forgotten even if the answer gets lost, since the guest must not get the money twice.
        tap(() => receipts.forget(paymentID, cents)),
        switchMap(() =>
          this.pad.send(
            'Transaction',
            { TranType: 'Credit', TranCode: 'ReturnByRecordNo' },
            {
              InvoiceNo,
              RefNo,
              Amount: { Purchase: toDollars(cents) },
              RecordNo,
              Frequency: 'OneTime',
            },
          ),
        ),
        tap(() => this.resetQuietly()),
        map(confirmed),
      );
    });
  }

  /** Cancels a payment that isn't settled yet. */
  creditCardRefund(invoiceNo: string, authCode: string, cents: number): Observable<TranCloudAnswer> {
    return this.transact(
      { TranCode: 'EMVVoidSale' },
      {
        InvoiceNo: invoiceNo,
        RefNo: invoiceNo,
        AuthCode: authCode,
        Amount: { Purchase: toDollars(cents) },
      },
    );
  }

  /** Reads a prepaid card that the guest swipes. */
  giftCardSale(): Observable<TranCloudAnswer> {
    const details = { MinLen: '1', MaxLen: '20', PrePaidStripeTimeout: '30' };
    return this.transact({ TranCode: 'GetPrePaidStripe' }, details);
  }

  getServerVersion(): Observable<TranCloudAnswer> {
    return this.pad
      .makeReady()
      .pipe(switchMap(() => this.pad.send('Transaction', { TranCode: 'ServerVersion' })));
  }

  /** Makes the pad take over the parameters that Datacap has set for it. */
  downloadParams(): Observable<TranCloudAnswer> {
    return this.pad.send('Admin', { TranCode: 'EMVParamDownload' });
  }

  /** Calls `downloadParams()`, and shows the result to the person who sets up the kiosk. */
  syncPinPad(): Observable<TranCloudAnswer> {
    return this.downloadParams().pipe(
      tap((answer) => {
        const failure = downloadFailure(answer);
        if (failure) this.toast.danger(failure, 5000);
        else if (answer.CmdStatus === 'Success') this.toast.success('Pin Pad Configured.', 5000);
      }),
    );
  }

  /** Resets the pad before and after the transaction. */
  private transact(command: TranCloudFields, details: TranCloudFields): Observable<TranCloudAnswer> {
    return this.pad.makeReady().pipe(
      switchMap(() => this.pad.send('Transaction', command, details)),
      tap(() => this.resetQuietly()),
      map(confirmed),
    );
  }

  private creditCardSale(totalCents: number): Observable<PinPadSaleResult> {
    const InvoiceNo = String(this.invoiceNo++).padStart(3, '0');
    const sale = {
      InvoiceNo,
      RefNo: InvoiceNo,
      RecordNo: 'RecordNumberRequested',
      Frequency: 'OneTime',
      Amount: { Purchase: toDollars(totalCents) },
      OKAmount: 'Disallow',
    };
    return this.pad.askForCard(sale, this.transactionCancelled$).pipe(
      tap(() => this.resetQuietly()),
      map((answer) => {
        const result = toSaleResult(answer);
        const { RecordNo } = answer;
        if (RecordNo) receipts.keep({ InvoiceNo, RefNo: result.id, RecordNo, cents: totalCents });
        return result;
      }),
      catchError((failure) => {
        throw isUnanswered(failure) ? lostAnswer(failure) : notCharged(failure);
      }),
    );
  }

  /** Stops once, since a guest who pays again may pay twice. */
  private tellOfLostSale(): void {
    if (!this.hasLostSale) return;
    this.hasLostSale = false;
    throw lostSale();
  }

  /** Datacap's test systems need their pads in test mode. */
  private setTestMode(): Observable<unknown> {
    return this.pad
      .send('Admin', { TranCode: 'TestMode' })
      .pipe(tap(({ CmdStatus }) => remembered.isTestModeSet.set(CmdStatus !== 'Error')));
  }

  private resetQuietly(): void {
    this.pad.reset().subscribe({ error: () => {} });
  }
}

const lostSale = () => lostAnswer(new Error('The kiosk was reloaded.'));

function isTestHost(): boolean {
  const { testHost } = environment.tranCloud;
  return !!testHost && location.hostname.includes(testHost);
}
