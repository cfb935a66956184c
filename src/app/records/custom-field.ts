import { HandoffType } from './handoff-type';
import { VendorID } from './vendor-id';

/** A question that the restaurant asks at checkout, such as a vehicle description. */
export interface CustomField {
  id: VendorID;
  label: string;
  required: boolean;
  /** The answer; null if there is none, as always in the lists of a `Location`. */
  value: string | null;
  applicableHandoffs: HandoffType[];
  type: CustomFieldType;
}

/** "checkbox" takes "Yes" or "No", "input" free text. */
export type CustomFieldType = 'checkbox' | 'input';

/** "Which table do you sit at?" asks for the number, "Guests at your table" doesn't. */
const isAboutNumber = /^((enter|at|your|which|what|the) )*table\b|table (number|no\b|#)/i;

/** A restaurant may ask several things about a table. This is the question for its number, if there is one. */
export function findTableQuestion(questions: CustomField[]): CustomField | undefined {
  const texts = questions.filter(({ type }) => type === 'input');
  return (
    texts.find(({ label }) => label === 'Table Number') ??
    texts.find(({ label }) => isAboutNumber.test(label))
  );
}

/** "Guests at your table", "Nom pour la table" */
const isAboutGuests = /\S (at|for|à|pour) .*\btable\b/i;

/** The only question that names the table, in whatever words or language it asks for the number. */
export function findOnlyTableQuestion(questions: CustomField[]): CustomField | undefined {
  const [only, ...others] = questions.filter(
    ({ type, label }) => type === 'input' && /\btable\b/i.test(label),
  );
  return only && !others.length && !isAboutGuests.test(only.label) ? only : undefined;
}
