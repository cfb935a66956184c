/** Gets the payment processor ready. The arguments go to it unchanged. */
export class InitializePaymentInterface {
  static readonly type = '[Checkout] Initialize Payment Interface';
  constructor(
    readonly type: unknown,
    readonly walletConfig: unknown,
    readonly callback: unknown,
  ) {}
}
