import { WritableSignal } from '@angular/core';
import { failureText } from '@app/core/messages/failure-text';
import { Location } from '@app/records/location';
import { isRefused } from '@app/records/refusal';
import { DeliveryEntry } from './delivery-entry';

/** A form that asks for a delivery. */
export interface DeliveryForm {
  displayError: WritableSignal<string | null>;
  isLoading: WritableSignal<boolean>;
  chooseDelivery: WritableSignal<boolean>;
  selectedLocation: WritableSignal<Location | null>;
}

/** Runs the start that the form asked for, and shows its progress and failures in the form. */
export async function showStart(
  form: DeliveryForm,
  { location }: DeliveryEntry,
  start: Promise<void>,
  otherwise = 'We ran into an issue starting your order. Please try again later.',
): Promise<void> {
  form.isLoading.set(true);
  form.selectedLocation.set(location ?? null);
  await start.catch((failure) => {
    form.chooseDelivery.set(false);
    form.displayError.set(failureText(failure, otherwise));
  });
  form.isLoading.set(false);
  form.selectedLocation.set(null);
}

/** The message for a guest to whose address no restaurant delivers. */
export function deliveryRefusal(failure: unknown): string | null {
  if (isRefused(failure, 'no-drivers')) {
    return 'Delivery drivers are not available at this time. Please select a different location.';
  }
  const isExplained = isRefused(failure, 'undeliverable') || isRefused(failure, 'unavailable');
  return isExplained ? failureText(failure) : null;
}
