import { Injector, untracked } from '@angular/core';
import { Router } from '@angular/router';
import { isAtRestaurant } from '@app/core/mode/at-restaurant';
import { ModeService } from '@app/core/mode/mode.service';
import { NavigationService } from '@app/core/navigation/navigation.service';
import { pageSlug } from '@app/core/navigation/route-slugs';
import { remembered } from '@app/core/storage/remembered';
import { currentTime } from '@app/core/time/current-time';
import { isFetched } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import { AppStore } from '@app/actions/app-store';
import { SetPreviousOrder } from '@app/actions/order.actions';
import { isCanceled, isCompleted } from '@app/pages/confirmation/order-progress';
import { CurrentMember } from '@app/store/user/current-member';

const day = 24 * 60 * 60_000;

/**
 * The phone may end the app while its guest is on the way to the restaurant. Until they have said "I'm Here", the
 * app then starts with the receipt, where they can say it.
 */
export async function followAwaitedOrder(injector: Injector): Promise<void> {
  const { mode } = injector.get(ModeService);
  // There the next guest would come to this receipt.
  if (isAtRestaurant(mode)) return;
  const store = injector.get(AppStore);
  const awaited = remembered.awaitedOrder.get();
  store.select(({ order }) => order.previousOrder).subscribe((order) => order && note(order));
  injector.get(CurrentMember).gone$.subscribe(() => remembered.awaitedOrder.clear());

  if (!awaited || Math.abs(currentTime().getTime() - awaited.readyTime) > day) return;
  await store.tryRun(new SetPreviousOrder(awaited.orderID));
  // A link into the app leads elsewhere.
  if (remembered.awaitedOrder.get() && isAtStart(injector.get(Router))) {
    await injector.get(NavigationService).navigateToConfirmationPage(awaited.orderID);
  }
}

function note(order: Order): void {
  const { orderID } = order;
  const isNoted = remembered.awaitedOrder.get()?.orderID === orderID;
  if (isNoted && !awaitsGuest(order)) remembered.awaitedOrder.clear();
  if (isNoted || !awaitsGuest(order)) return;
  const readyTime = order.orderReadyTimestamp?.getTime() ?? currentTime().getTime();
  remembered.awaitedOrder.set({ orderID, readyTime });
}

/** The kitchen waits for the guest, or wants to know when they are there. */
function awaitsGuest(order: Order): boolean {
  if (isCompleted(order) || isCanceled(order)) return false;
  const { isManualFire, handoffType, arrivalstatus } = order;
  return !!isManualFire || (isFetched(handoffType) && !!arrivalstatus && arrivalstatus !== 'Arrived');
}

function isAtStart(router: Router): boolean {
  const page = untracked(router.currentNavigation)?.extractedUrl.toString() ?? router.url;
  return [pageSlug('home'), pageSlug('welcome')].includes(page);
}
