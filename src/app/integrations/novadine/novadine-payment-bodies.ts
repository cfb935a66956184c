/*
 * Builds the request bodies for paying and for registering a guest. toPaymentRequest first lets
 * getPaymentMethod find the restaurant's matching method, then shapes the body by kind: cash,
 * saved card or new card.
 */
import { CardDetails } from '@app/records/card-details';
import { PaymentMethodType } from '@app/records/payment-method-type';
import { ProviderError } from '@app/records/provider-error';
import { NovadineRegistration } from './novadine-customer-records';
import { NovadinePaymentMethod } from './novadine-order-records';

const payer_authentication = { known_providers: ['cardinal'] };

/** The body of a payment with cash, a saved card or a new one. */
export function toPaymentRequest(
  card: CardDetails,
  methods: NovadinePaymentMethod[],
  payment_cents: number | null,
  should_save: boolean,
): object {
  const method = getPaymentMethod(card, methods);
  if (card.paymentType === PaymentMethodType.cash) {
    // Cash returns before the check for a missing method. Where the restaurant lists no cash
    // method, it goes out with -1, whereas a card without a method throws.
    return { pay_proc_id: method?.pay_proc_id ?? -1, payment_cents };
  }
  if (!method) throw new ProviderError('This restaurant does not take this card. Please use another one.');

  const charge = {
    pay_proc_id: method.pay_proc_id,
    payment_cents,
    security_code: card.cvv,
    payer_authentication,
  };
  // A saved card is named by its ID, so card number, names and billing address are left out.
  if (card.isSavedCard) return { ...charge, cc_account_id: card.savedCardID };

  // Without a billing address these fields are undefined, except `address2`, which is sent as "#"
  // when empty.
  const { address1, address2, city, state, zipCode } = card.billingAddress ?? {};
  return {
    ...charge,
    card_number: card.cardNumber,
    expiration_month: card.expirationMonth,
    expiration_year: card.expirationYear,
    first_name: card.firstName,
    last_name: card.lastName,
    company: card.company,
    address1,
    address2: address2 || '#',
    city,
    state,
    zip_code: zipCode,
    should_save,
  };
}

export function getPaymentMethod(
  { paymentType, isSavedCard, savedCardID, cardNumber }: CardDetails,
  methods: NovadinePaymentMethod[],
): NovadinePaymentMethod | undefined {
  if (paymentType === PaymentMethodType.cash) {
    return methods.find(({ name }) => name?.toLowerCase() === 'cash');
  }
  // The first match wins, so the order of `methods` matters. Saved IDs are compared as text, so 12
  // matches "12". Methods without an account ID or a pattern are passed over.
  return methods.find(({ cc_account_id, match_re }) =>
    isSavedCard
      ? cc_account_id && String(cc_account_id) === String(savedCardID)
      : match_re && new RegExp(match_re).test(cardNumber ?? ''),
  );
}

/** Guests are registered without a password. */
export function toGuestRegistration(card: CardDetails): NovadineRegistration {
  // An unanswered opt-in is sent as false.
  return {
    email: card.emailAddress,
    first_name: card.firstName,
    last_name: card.lastName,
    phone: card.phoneNumber,
    email_optin: !!card.guestOptIn,
    password: '',
    auto_login: false,
  };
}
