import { signal } from '@angular/core';
import { NavigationEnd, Router } from '@angular/router';
import { Dialog, DialogService } from '@app/core/ui/dialog.service';
import { Location } from '@app/records/location';
import { filter } from 'rxjs';
import { DeliveryEntry } from './delivery-entry';
import { showStart } from './delivery-start';

export interface OrderTypeQuestion {
  /** With null the guest chooses between pickup and delivery. Else only the address is asked for. */
  orderType: 1 | 'delivery' | null;
  /** Called if the guest chooses pickup instead. */
  pickUp: () => Promise<void>;
  /** This restaurant is preferred if it delivers to the address. */
  preferred?: Location;
  /** Replaces the usual message if no restaurant delivers to the address. */
  checkFailed?: string;
  /** The guest can't close the question, only answer it or go back to the list of restaurants. */
  isForced?: boolean;
}

interface Answers {
  deliver: (entry: DeliveryEntry, preferred?: Location) => Promise<void>;
  /** The guest goes back to the list of restaurants. */
  leave: () => Promise<unknown>;
  /** A link into the app has closed a question that has to be answered. */
  isMissing: () => void;
}

/** Asks how to order, and starts what the guest answers. Resolves when the question is on the screen. */
export async function askOrderType(
  dialogs: DialogService,
  router: Router,
  { orderType, pickUp, preferred, checkFailed, isForced }: OrderTypeQuestion,
  { deliver, leave, isMissing }: Answers,
): Promise<Dialog | null> {
  const place = placeOf(router);
  let isAnswered = false;
  const answer = <T>(start: Promise<T>) => {
    isAnswered = true;
    return start.catch((failure) => {
      isAnswered = false;
      throw failure;
    });
  };
  const form = {
    displayError: signal<string | null>(null),
    isLoading: signal(false),
    chooseDelivery: signal(false),
    selectedLocation: signal<Location | null>(null),
  };
  const pickupLoading = signal(false);
  const dialog = await dialogs.open(
    import('./order-type-modal.component').then((file) => file.OrderTypeModalComponent),
    {
      modalDialogClass: 'condensed-modal',
      ...(isForced && { backdrop: 'static', keyboard: false, leavesOnBack: true }),
      inputs: { orderType, preferred, pickupLoading, ...form },
      on: {
        startPickupOrderEmit: () => answer(pickUp()).catch(() => pickupLoading.set(false)),
        startDeliveryOrderEmit: (entry) =>
          showStart(form, entry, answer(deliver(entry, preferred)), checkFailed),
        startDeliveryWithLocation: (entry) => showStart(form, entry, answer(deliver(entry))),
        closeModalClicked: () => isForced && answer(leave()),
      },
      unless: () => placeOf(router) !== place,
    },
  );
  // The question belongs to the place below it. It closes if a link into the app leads elsewhere.
  const leaving = router.events
    .pipe(filter((event) => event instanceof NavigationEnd && placeOf(router) !== place))
    .subscribe(() => {
      if (isForced && !isAnswered) isMissing();
      dialog?.close();
    });
  Promise.resolve(dialog?.result).then(() => leaving.unsubscribe());
  return dialog;
}

/**
 * The open page, or the menu to which it belongs: an outdated link to a category leads on to the menu, where
 * the same question has to be answered.
 */
export function placeOf(router: Router): string {
  const path = pathOf(router);
  return /^\/menu\/[^/]+/.exec(path)?.[0] ?? path;
}

/** The path of the open page. */
export function pathOf({ url }: Router): string {
  return url.split(/[?#]/)[0];
}
