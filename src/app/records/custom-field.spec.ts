/*
 * Checks how the question for a table's number is picked from a list of custom fields by label and
 * type. One function picks the best match among several; the other gives a result only if a single
 * question qualifies.
 */
import { CustomField, findOnlyTableQuestion, findTableQuestion } from './custom-field';

/**
 * The cast lets a case give just a label and a type.
 */
const text = (label: string) => ({ label, type: 'input' }) as CustomField;
const box = (label: string) => ({ label, type: 'checkbox' }) as CustomField;

// Wording outranks order: "Table Number" wins although "Table #" precedes it. A checkbox never
// wins, even when labelled "Table Number".
it.each([
  [[text('Allergies at your table'), text('Table #'), text('Table Number')], 'Table Number'],
  [[box('Table by the window'), text('Guests at your table'), text('Table #')], 'Table #'],
  [[text('Tableware'), text('Your table number, please')], 'Your table number, please'],
  [[text('Guests at your table'), text('At which table do you sit?')], 'At which table do you sit?'],
  [[text('Guests at your table'), box('Table Number')], undefined],
])('finds the question for the table’s number (%#)', (questions, label) => {
  expect(findTableQuestion(questions)?.label).toBe(label);
});

// Two candidates cancel each other out, but a checkbox doesn't count as a rival.
it.each([
  [[text('Dine-In Table'), text('Allergies')], 'Dine-In Table'],
  [[text('Please enter your table'), box('High chair at the table')], 'Please enter your table'],
  [[text('Numéro de table')], 'Numéro de table'],
  [[text('Guests at your table')], undefined],
  [[text('Name for the table')], undefined],
  [[text('Nombre de personnes à table')], undefined],
  [[text('Dine-In Table'), text('Table by the window?')], undefined],
  [[text('Tableware')], undefined],
])('finds the only question that names the table (%#)', (questions, label) => {
  expect(findOnlyTableQuestion(questions)?.label).toBe(label);
});
