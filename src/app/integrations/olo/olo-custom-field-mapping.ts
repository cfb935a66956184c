/*
 * Turns the extra questions that a restaurant asks with an order into the app's CustomField, from
 * either the restaurant's record or a basket. Both ways share the translation of scope and input
 * type.
 */
import { CustomField, CustomFieldType } from '@app/records/custom-field';
import { HandoffType } from '@app/records/handoff-type';
import { OloCustomField } from './olo-basket-records';
import { OloRestaurantCustomField } from './olo-restaurant-records';

/** Reads a question from the restaurant's record. */
export function restaurantCustomFieldToCustomField(field: OloRestaurantCustomField): CustomField {
  return {
    id: field.id,
    label: field.label,
    required: field.required,
    value: null,
    applicableHandoffs: scopeToAvailableHandoffs(field.qualificationcriteria),
    type: toType(field.validationregex),
  };
}

/** Reads a question with its answer from a basket or an order. */
export function getCustomFields(field: OloCustomField): CustomField {
  // An empty answer becomes null, so it looks the same as a question not yet answered.
  return {
    id: field.id,
    label: field.label,
    required: field.isrequired,
    value: field.value || null,
    applicableHandoffs: scopeToAvailableHandoffs(field.scope),
    type: toType(field.validationregex),
  };
}

export function scopeToAvailableHandoffs(scope: string): HandoffType[] {
  const { pickup, curbside, delivery, dispatch, driveThru, dineIn } = HandoffType;
  switch (scope) {
    case 'AllOrders':
      return [delivery, dispatch, curbside, pickup, dineIn];
    case 'DeliveryOrdersOnly':
      return [dispatch, delivery];
    case 'CurbsidePickupOrdersOnly':
      return [curbside];
    case 'DriveThruOnly':
      return [driveThru];
    case 'DineInOrdersOnly':
      return [dineIn];
    case 'CarryOutOnly':
      return [pickup];
    // A question with an unknown scope applies to no handoff.
    default:
      return [];
  }
}

function toType(validationRegex?: string | null): CustomFieldType {
  // The pattern is compared as text and never run. Even an equivalent one, such as '^(Yes|No)$',
  // gives a text input.
  return validationRegex === '^(?:Yes|No)$' ? 'checkbox' : 'input';
}
