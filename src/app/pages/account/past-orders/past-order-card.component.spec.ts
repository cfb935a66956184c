/*
 * Renders one card per row of the table, compares its whole visible text and then clicks its
 * buttons. Each row lays its changes over one common order, so it names only what differs. The
 * outputs write to one list, which shows both which buttons exist and what they emit.
 */
import { inputBinding, outputBinding } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { HandoffType } from '@app/records/handoff-type';
import { Location } from '@app/records/location';
import { Order } from '@app/records/order';
import { OrderItem } from '@app/records/order-item';
import { startApp } from '@testing/start-app';
import { PastOrderCardComponent } from './past-order-card.component';

/**
 * 03:00 UTC at an offset of -5 is 22:00 on May 1, hence 5/1/2024 in the texts. The 2902 cents
 * become $29.02, and the second dish keeps 30 characters before the ellipsis.
 */
const order: Partial<Order> = {
  orderID: '1',
  location: { name: 'Riverside', locationID: '101', slugURL: 'riverside', utcOffset: '-5' } as Location,
  // Still the day before at the restaurant.
  orderReadyTimestamp: new Date('2024-05-02T03:00Z'),
  totalCents: 2902,
  handoffType: HandoffType.pickup,
  orderStatus: 'Completed',
  isEditable: false,
  items: [{ name: 'HOT HONEY CHICKEN' }, { name: 'A dish whose name has 31 letters' }] as OrderItem[],
};

// A row holds its title, the changes to the order, the expected text and the expected outputs. The
// editable order offers Cancel where the others offer Reorder.
it.each<[string, Partial<Order>, string, string]>([
  [
    'a finished order',
    {},
    'Riverside 5/1/2024$29.02 Pickup : Completed Hot Honey Chicken • A Dish Whose Name Has 31 Lette… Receipt Riverside 5/1/2024 Reorder Riverside 5/1/2024',
    'receipt reorder',
  ],
  [
    'an order that can still be changed',
    { handoffType: HandoffType.driveThru, orderStatus: 'in-progress', isEditable: true, items: [] },
    'Riverside 5/1/2024$29.02 Drivethru : In-Progress Receipt Riverside 5/1/2024 Cancel Riverside 5/1/2024',
    'receipt cancel',
  ],
  [
    'a courier’s order',
    { handoffType: HandoffType.dispatch, orderStatus: 'Scheduled', items: [] },
    'Riverside 5/1/2024$29.02 Delivery : Scheduled Receipt Riverside 5/1/2024 Reorder Riverside 5/1/2024',
    'receipt reorder',
  ],
])('shows %s', async (_, changes, text, pressed) => {
  await startApp();
  const heard: string[] = [];
  const { nativeElement: card } = TestBed.createComponent(PastOrderCardComponent, {
    bindings: [
      inputBinding('order', () => ({ ...order, ...changes })),
      outputBinding('clickedViewConfirmation', () => heard.push('receipt')),
      outputBinding('clickedReorder', () => heard.push('reorder')),
      outputBinding('cancelOrder', () => heard.push('cancel')),
    ],
  });
  // Runs change detection, without which the bindings would not be in the text yet.
  TestBed.tick();
  // Line breaks and indentation of the template shrink to single spaces before the comparison.
  expect(card.textContent.replace(/\s+/g, ' ').trim()).toBe(text);
  // The clicks follow the order of the document, so 'receipt reorder' also fixes the order of the
  // buttons.
  card.querySelectorAll('button').forEach((button: HTMLElement) => button.click());
  expect(heard.join(' ')).toBe(pressed);
});
