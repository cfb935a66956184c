import { Injector } from '@angular/core';
import { isAtRestaurant } from '@app/core/mode/at-restaurant';
import { ModeService } from '@app/core/mode/mode.service';
import { readOrderTexts, writeOrderTexts } from '@app/core/storage/order-texts';
import { remembered } from '@app/core/storage/remembered';
import { AppStore } from '@app/actions/app-store';

const day = 24 * 60 * 60_000;

/**
 * Phones end apps that are put aside, and the visit with them. So a begun order is kept for a day while the app is
 * out of sight. Group orders end with the visit.
 */
export function keepBegunOrder(injector: Injector): void {
  const { mode } = injector.get(ModeService);
  // There the next guest would find it.
  if (isAtRestaurant(mode)) return;
  takeUpBegunOrder();

  const store = injector.get(AppStore);
  document.addEventListener('visibilitychange', () => {
    if (!document.hidden || store.snapshot.order.groupOrder) remembered.begunOrder.clear();
    else remembered.begunOrder.set({ keptAt: Date.now(), texts: readOrderTexts() });
  });
}

function takeUpBegunOrder(): void {
  const begun = remembered.begunOrder.get();
  remembered.begunOrder.clear();
  const isNewVisit = !Object.keys(readOrderTexts()).length;
  if (begun && isNewVisit && Date.now() - begun.keptAt < day) writeOrderTexts(begun.texts);
}
