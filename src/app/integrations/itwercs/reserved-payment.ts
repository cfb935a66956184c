import { ItwercsPayment, remembered } from '@app/core/storage/remembered';
import { CardDetails } from '@app/records/card-details';
import { Order } from '@app/records/order';
import { PaymentResponse } from '@app/records/payment-response';

/**
 * What a card has reserved for an order that isn't placed yet, and whether itwercs may have that order. The browser
 * remembers it, so that a try after a reload goes on from there.
 */
export const reservedPayment = {
  /** Null if the order has another price by now, or if another card is to pay it. */
  find(order: Order, card: CardDetails): PaymentResponse | null {
    const reserved = reservedFor(order);
    const isSameAmount = reserved?.totalCents === order.totalCents && reserved.tipCents === order.tipCents;
    return isSameAmount && isSameCard(reserved, card) ? reserved.response : null;
  },

  keep(order: Order, { cardLastFour }: CardDetails, response: PaymentResponse): void {
    const { orderReference, totalCents, tipCents } = order;
    const earlier = reservedFor(order);
    remembered.itwercsPayment.set({
      reference: orderReference!,
      totalCents,
      tipCents,
      response,
      cardLastFour,
      // What was sent with another payment may still arrive.
      isSent: earlier ? earlier.isSent : false,
    });
  },

  /** The order was sent, and hasn't been refused since. Older records don't tell. */
  maySucceed(order: Order): boolean {
    const reserved = reservedFor(order);
    return !!reserved && reserved.isSent !== false;
  },

  /** Called before the order is sent, as the page may be reloaded before the answer arrives. */
  noteSent(): void {
    remembered.itwercsPayment.set({ ...remembered.itwercsPayment.get()!, isSent: true });
  },

  /** itwercs may keep the refused order, so the next one gets another reference to be told from it. */
  noteRefusal(): void {
    const reference = crypto.randomUUID();
    const { itwercsBasket, itwercsPayment } = remembered;
    itwercsBasket.set({ ...itwercsBasket.get()!, orderReference: reference });
    itwercsPayment.set({ ...itwercsPayment.get()!, reference, isSent: false });
  },
};

function reservedFor({ orderReference }: Order): ItwercsPayment | null {
  const reserved = remembered.itwercsPayment.get();
  return reserved?.reference === orderReference ? reserved : null;
}

/** Each press makes another token of the same card, so its last four digits tell. */
function isSameCard({ cardLastFour, response }: ItwercsPayment, card: CardDetails): boolean {
  const digits = cardLastFour ?? response.account.slice(-4);
  return !card.cardLastFour || !digits || card.cardLastFour === digits;
}
