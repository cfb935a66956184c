/*
 * Describes the checkout's slice of the store: its one flag, which starts as false, and the
 * context that its handlers get.
 */
import { StateContext } from '@ngxs/store';

export interface CheckoutStateModel {
  /** The payment processor is ready. */
  paymentInterfaceInitialized: boolean;
}

export const checkoutDefaults: CheckoutStateModel = {
  paymentInterfaceInitialized: false,
};

export type CheckoutContext = StateContext<CheckoutStateModel>;
