/** Lets the payment processor, who knows what the arguments mean, get ready. */
export class InitializePaymentInterface {
  static readonly type = '[Checkout] Initialize Payment Interface';
  constructor(
    readonly type: unknown,
    readonly walletConfig: unknown,
    readonly callback: unknown,
  ) {}
}
