import { Injectable, Type, inject } from '@angular/core';
import { PlatformService } from '@app/core/platform/platform.service';
import { Order } from '@app/integrations/records/order';
import {
  CardField,
  PaymentProcessingProvider,
} from '@app/integrations/records/providers/payment-processing-provider';
import { of } from 'rxjs';
import { OloPayFieldsComponent } from './olo-pay-fields.component';

/** Olo Pay's tokens go to the ordering vendor with the order, so there is nothing to authorize before. */
@Injectable({ providedIn: 'root' })
export class OloPayPaymentService implements PaymentProcessingProvider {
  readonly key = 'olo-pay';
  readonly integrationCMSName = 'olo-pay';
  readonly keepsCards = true;
  private readonly platform = inject(PlatformService);

  /** The phone apps have no such field. */
  chooseCardField({ supportsOloPay }: Order): Type<CardField> | null {
    return supportsOloPay && !this.platform.isNative ? OloPayFieldsComponent : null;
  }

  initializePaymentInterfaces = () => of(null);
  submitPaymentNewCard = () => of(null);
}
