import { Injectable, Type, inject } from '@angular/core';
import { PlatformService } from '@app/core/platform/platform.service';
import { Order } from '@app/records/order';
import { CardField, PaymentProcessingProvider } from '@app/records/providers/payment-processing-provider';
import { of } from 'rxjs';
import { OloPayFieldsComponent } from './olo-pay-fields.component';

/**
 * Olo Pay's tokens are sent to the ordering vendor with the order, so nothing has to be authorized before.
 */
@Injectable({ providedIn: 'root' })
export class OloPayPaymentService implements PaymentProcessingProvider {
  readonly key = 'olo-pay';
  readonly integrationCMSName = 'olo-pay';
  readonly keepsCards = true;
  private readonly platform = inject(PlatformService);

  /** The phone apps don't have this field. */
  chooseCardField({ supportsOloPay }: Order): Type<CardField> | null {
    return supportsOloPay && !this.platform.isNative ? OloPayFieldsComponent : null;
  }

  initializePaymentInterfaces = () => of(null);
  submitPaymentNewCard = () => of(null);
}
