import { DeliveryAddress } from '@app/records/delivery-address';
import { DeliveryCheck } from '@app/records/delivery-check';
import { HandoffType } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { ProviderError } from '@app/records/provider-error';
import { OrderProvider } from '@app/records/providers/order-provider';
import { Observable, catchError, forkJoin, map, of } from 'rxjs';
import { calculateTimeWanted } from './time-wanted';

interface Check extends DeliveryCheck {
  /** Set if the restaurant couldn't be asked. */
  error?: unknown;
}

const notOffered: Check = { canDeliver: false, failureReason: '' };

/**
 * Marks the restaurants that deliver to the address. If none does, it fails with the vendor's first reason.
 */
export function checkDelivery(
  provider: OrderProvider,
  locations: Location[],
  address: DeliveryAddress,
): Observable<Location[]> {
  if (!locations.length) return of([]);

  const check = (
    location: Location,
    handoffType: HandoffType.delivery | HandoffType.dispatch,
    isOffered: boolean,
  ): Observable<Check> => {
    if (!isOffered) return of(notOffered);
    const timeWanted = calculateTimeWanted(location, handoffType);
    return provider
      .checkForDelivery(location.locationID, handoffType, timeWanted, address)
      .pipe(catchError((error: unknown) => of({ ...notOffered, error })));
  };

  const checks = locations.map((location) => {
    const { supportsDelivery, deliveryHours, supportsDispatch, dispatchHours } = location;
    return forkJoin([
      check(location, HandoffType.dispatch, supportsDispatch && !!dispatchHours?.length),
      check(location, HandoffType.delivery, supportsDelivery && !!deliveryHours?.length),
    ]);
  });
  return forkJoin(checks).pipe(
    map((answers) => {
      const asked = answers.flat().filter((answer) => answer !== notOffered);
      // One restaurant that can't be asked must not fail the whole search.
      if (asked.length && asked.every((answer) => 'error' in answer)) throw asked[0].error;
      if (!answers.flat().some(({ canDeliver }) => canDeliver)) {
        const reasons = answers.flat().map(({ failureReason }) => failureReason);
        throw new ProviderError(reasons.find(Boolean) ?? 'Delivery not available');
      }
      return locations.map((location, index) => ({
        ...location,
        canDeliver: answers[index].some(({ canDeliver }) => canDeliver),
      }));
    }),
  );
}
