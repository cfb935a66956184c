/*
 * Turns a form field as the CMS describes it into the app's own record, with "text" as the input
 * type if none is set.
 */
import { AdditionalUserField } from '@app/records/additional-user-field';
import { CustomUserField } from '@app/records/cms/main-settings';

export function toAdditionalUserField(field: CustomUserField): AdditionalUserField {
  return {
    providerFieldName: field['Provider Field Name'],
    displayName: field['Display Name'],
    inputType: field['Input Type'] || 'text',
    inputMode: field['Input Mode'],
    required: isOn(field['Required']),
    forceFullWidth: isOn(field['Force Full Width']),
    maxLength: field['Max Length'],
    minLength: field['Min Length'],
  };
}

/** The CMS stores such a setting as a boolean, or as "1" or "0". */
function isOn(value: boolean | number | string): boolean {
  // Number comes first because Boolean("0") would be true. A missing value becomes NaN, which
  // counts as off.
  return Boolean(Number(value));
}
