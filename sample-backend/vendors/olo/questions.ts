/*
 * Handles the extra questions that a restaurant asks with an order, such as the table number. The
 * same list of questions is written out for the restaurant and, with the guest's answers, for the
 * basket. Answers are stored on the basket by question ID, and `checkAnswers` tells whether the
 * required ones are there. Everything goes through `questionsOf`, so a question that doesn't apply
 * to the restaurant can be neither shown, answered nor missed.
 */
import type { OloCustomField } from '@app/integrations/olo/olo-basket-records';
import type { OloRestaurantCustomField } from '@app/integrations/olo/olo-restaurant-records';
import type { Handoff, Question, Restaurant } from '../../brand';
import type { Basket } from '../../shop/basket';
import { Refusal } from '../../shop/refusal';

/** Olo's "AllOrders" leaves out drive-thru orders. */
const usualHandoffs: Handoff[] = ['pickup', 'curbside', 'delivery', 'dispatch', 'dinein'];

/**
 * For each scope, Olo's name and the handoffs for which the question is asked.
 */
const scopes: Record<Question['scope'], { name: string; handoffs: Handoff[] }> = {
  all: { name: 'AllOrders', handoffs: usualHandoffs },
  delivery: { name: 'DeliveryOrdersOnly', handoffs: ['delivery', 'dispatch'] },
  curbside: { name: 'CurbsidePickupOrdersOnly', handoffs: ['curbside'] },
  dinein: { name: 'DineInOrdersOnly', handoffs: ['dinein'] },
};

/**
 * Sent to the app as a pattern and also used here to check answers, so both sides accept the same
 * words. Case matters: "yes" is refused.
 */
const yesOrNo = '^(?:Yes|No)$';

/** What most restaurants ask. */
const usual: Question[] = [
  { id: 1, label: 'Make', required: true, scope: 'curbside' },
  { id: 2, label: 'Model', required: true, scope: 'curbside' },
  { id: 3, label: 'Color', required: true, scope: 'curbside' },
  { id: 4, label: 'Table Number', required: true, scope: 'dinein' },
  { id: 5, label: 'Any allergies?', required: false, scope: 'all' },
  { id: 6, label: 'Leave it at the door', required: false, scope: 'delivery', isYesOrNo: true },
];

export function restaurantQuestions(restaurant: Restaurant): OloRestaurantCustomField[] {
  return questionsOf(restaurant).map(({ id, label, required, scope, isYesOrNo }) => ({
    id,
    label,
    required,
    qualificationcriteria: scopes[scope].name,
    validationregex: isYesOrNo ? yesOrNo : undefined,
  }));
}

export function basketQuestions({ restaurant, answers }: Basket): OloCustomField[] {
  return questionsOf(restaurant).map(({ id, label, required, scope, isYesOrNo }) => ({
    id,
    label,
    isrequired: required,
    scope: scopes[scope].name,
    validationregex: isYesOrNo ? yesOrNo : undefined,
    value: answers[id] || null,
  }));
}

/** Null removes the answer. */
export function answerQuestion(basket: Basket, id: number, value: string | null): void {
  // `Number` also lets an ID match that arrives as text.
  const question = questionsOf(basket.restaurant).find((each) => each.id === Number(id));
  // An empty answer or null passes even for a yes-or-no question, as otherwise it couldn't be
  // removed.
  if (!question || (value && question.isYesOrNo && !new RegExp(yesOrNo).test(value))) {
    throw new Refusal("The restaurant can't read this answer.");
  }
  // A removed answer is kept as empty text. `basketQuestions` shows that as null, and
  // `checkAnswers` counts it as not given.
  basket.answers = { ...basket.answers, [question.id]: value ?? '' };
}

/**
 * Looks at the basket's own handoff, not at all that the restaurant has. A missing "Make" stops a
 * curbside basket, but not one for pickup. Only the first open question is named.
 */
export function checkAnswers({ restaurant, handoff, answers }: Basket): void {
  const open = questionsOf(restaurant).find(
    ({ id, required, scope }) => required && !answers[id] && asks(scope, handoff),
  );
  if (open) {
    throw new Refusal(`Please fill in "${open.label}".`);
  }
}

/**
 * Keeps the questions that fit at least one handoff of the restaurant, so one without dine-in
 * never asks for a table number. The usual questions only stand in if the restaurant has no list;
 * an empty list means that it asks nothing.
 */
function questionsOf({ handoffs, questions = usual }: Restaurant): Question[] {
  return questions.filter(({ scope }) => handoffs.some((handoff) => asks(scope, handoff)));
}

function asks(scope: Question['scope'], handoff: Handoff): boolean {
  return scopes[scope].handoffs.includes(handoff);
}
