import { StateContext } from '@ngxs/store';

export interface CheckoutStateModel {
  /** The payment processor is ready. */
  paymentInterfaceInitialized: boolean;
}

export const checkoutDefaults: CheckoutStateModel = {
  paymentInterfaceInitialized: false,
};

/** What a handler reads and changes the slice with. */
export type CheckoutContext = StateContext<CheckoutStateModel>;
