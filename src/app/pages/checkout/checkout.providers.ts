import { Provider } from '@angular/core';
import { NewMemberForm } from '@app/pages/account/sign-in/new-member-form';
import { CheckoutMessagesService } from './checkout-messages.service';
import { CheckoutPageService } from './checkout-page.service';
import { ContactService } from './contact/contact.service';
import { CouponService } from './coupon/coupon.service';
import { GiftCardsService } from './gift-cards/gift-cards.service';
import { LoyaltyBalanceService } from './gift-cards/loyalty-balance.service';
import { GuestChoicesService } from './guest-choices.service';
import { HandoffService } from './handoff/handoff.service';
import { KioskWizardService } from './kiosk/kiosk-wizard.service';
import { CardTokensService } from './payment/card-tokens.service';
import { PaymentChoiceService } from './payment/payment-choice.service';
import { PlaceOrderService } from './place-order/place-order.service';
import { QuestionsService } from './questions/questions.service';
import { ReadyTimeService } from './ready-time/ready-time.service';
import { CheckoutRewardsService } from './rewards/checkout-rewards.service';
import { SignInPromptService } from './sign-in/sign-in-prompt.service';
import { TipService } from './tip/tip.service';
import { TypedAnswersService } from './typed-answers.service';

/** One service for each topic. They live as long as the page, so entries stay when a phone is turned. */
export const checkoutProviders: Provider[] = [
  CheckoutMessagesService,
  CheckoutPageService,
  TypedAnswersService,
  GuestChoicesService,
  NewMemberForm,
  ContactService,
  SignInPromptService,
  HandoffService,
  QuestionsService,
  ReadyTimeService,
  TipService,
  CouponService,
  CheckoutRewardsService,
  GiftCardsService,
  LoyaltyBalanceService,
  PaymentChoiceService,
  CardTokensService,
  PlaceOrderService,
  KioskWizardService,
];
