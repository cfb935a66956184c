/*
 * Hands the request to set up a payment interface to the brand's payment processor and records in
 * the checkout slice that it is ready.
 */
import { Injectable, inject } from '@angular/core';
import { PaymentService } from '@app/core/providers/payment.service';
import { CheckoutContext, CheckoutStateModel, checkoutDefaults } from '@app/actions/checkout-state.model';
import { InitializePaymentInterface } from '@app/actions/checkout.actions';
import { Action, State } from '@ngxs/store';
import { tap } from 'rxjs';

@State<CheckoutStateModel>({ name: 'checkout', defaults: checkoutDefaults })
@Injectable()
export class CheckoutState {
  private readonly paymentService = inject(PaymentService);

  @Action(InitializePaymentInterface)
  initializePaymentInterface(ctx: CheckoutContext, action: InitializePaymentInterface) {
    const { type, walletConfig, callback } = action;
    // Returned so that the dispatch waits for the processor. The flag is set when the processor
    // answers, so a failure leaves it as it was.
    return this.paymentService
      .ask((processor) => processor.initializePaymentInterfaces(type, walletConfig, callback))
      .pipe(tap(() => ctx.patchState({ paymentInterfaceInitialized: true })));
  }
}
