import type { OloCustomField } from '@app/integrations/olo/olo-basket-records';
import type { OloRestaurantCustomField } from '@app/integrations/olo/olo-restaurant-records';
import type { Handoff, Restaurant } from '../../brand';
import type { Basket } from '../../shop/basket';
import { Refusal } from '../../shop/refusal';

/** A question that a restaurant asks at the checkout. Olo calls it a custom field. */
interface Question {
  id: number;
  label: string;
  required: boolean;
  scope: keyof typeof scopes;
  validationregex?: string;
}

const everyHandoff: Handoff[] = ['pickup', 'curbside', 'delivery', 'dispatch', 'drivethru', 'dinein'];

const scopes = {
  AllOrders: everyHandoff,
  DeliveryOrdersOnly: ['delivery', 'dispatch'],
  CurbsidePickupOrdersOnly: ['curbside'],
  DineInOrdersOnly: ['dinein'],
} satisfies Record<string, Handoff[]>;

const questions: Question[] = [
  { id: 1, label: 'Make', required: true, scope: 'CurbsidePickupOrdersOnly' },
  { id: 2, label: 'Model', required: true, scope: 'CurbsidePickupOrdersOnly' },
  { id: 3, label: 'Color', required: true, scope: 'CurbsidePickupOrdersOnly' },
  { id: 4, label: 'Table Number', required: true, scope: 'DineInOrdersOnly' },
  { id: 5, label: 'Any allergies?', required: false, scope: 'AllOrders' },
  {
    id: 6,
    label: 'Leave it at the door',
    required: false,
    scope: 'DeliveryOrdersOnly',
    validationregex: '^(?:Yes|No)$',
  },
];

export function restaurantQuestions(restaurant: Restaurant): OloRestaurantCustomField[] {
  return questionsOf(restaurant).map(({ scope, ...question }) => ({
    ...question,
    qualificationcriteria: scope,
  }));
}

export function basketQuestions({ restaurant, answers }: Basket): OloCustomField[] {
  return questionsOf(restaurant).map(({ required, ...question }) => ({
    ...question,
    isrequired: required,
    value: answers[question.id] || null,
  }));
}

/** Null removes the answer. */
export function answerQuestion(basket: Basket, id: number, value: string | null): void {
  const question = questionsOf(basket.restaurant).find((each) => each.id === Number(id));
  if (!question || (value && !new RegExp(question.validationregex ?? '').test(value))) {
    throw new Refusal("The restaurant can't read this answer.");
  }
  basket.answers = { ...basket.answers, [question.id]: value ?? '' };
}

export function checkAnswers({ restaurant, handoff, answers }: Basket): void {
  const open = questionsOf(restaurant).find(
    ({ id, required, scope }) => required && !answers[id] && asks(scope, handoff),
  );
  if (open) {
    throw new Refusal(`Please fill in "${open.label}".`);
  }
}

function questionsOf({ handoffs }: Restaurant): Question[] {
  return questions.filter(({ scope }) => handoffs.some((handoff) => asks(scope, handoff)));
}

function asks(scope: keyof typeof scopes, handoff: Handoff): boolean {
  return (scopes[scope] as Handoff[]).includes(handoff);
}
