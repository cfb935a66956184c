/*
 * Turns the app's order into the record that itwercs calculates or submits. Each product becomes
 * an item, with the guest's name, the instructions and the options as lines below it, while notes
 * for the whole order go into a list of their own. Cents become dollars on the way. The result
 * depends on more than its arguments: the mode, the table and the guest's name there are read from
 * storage, and times from the clock, so two calls for one order can differ.
 */
import { remembered } from '@app/core/storage/remembered';
import { currentTime } from '@app/core/time/current-time';
import { Order } from '@app/records/order';
import { OrderItem, OrderItemOption } from '@app/records/order-item';
import { User } from '@app/records/user';
import { readySoon } from '../ready-soon';
import { ItwercsInterfaceItem, ItwercsSubmitItem, ItwercsSubmitOrder } from './itwercs-records';
import { toUTCText } from './itwercs-time';
import { genericUser, userToOrderSubmitGuest } from './itwercs-user-mapping';

/** Serves every handoff for which the brand has no number of its own. */
const usualDestination = 14;

/**
 * The order that itwercs is asked to calculate or to make. At a table it belongs to no account, but carries
 * the name that the guest gave there. Its number can have changed since the order was begun.
 */
export function orderToItwercsSubmitOrder(
  order: Order,
  destinationID: number,
  user?: User | null,
): ItwercsSubmitOrder {
  const isAtTable = remembered.mode.get() === 'tableside';
  const { location, isASAP, orderReadyTimestamp } = order;
  // At a table the remembered number wins over the one in the order, which only fills in if none
  // is remembered.
  const tableNumber = (isAtTable && remembered.tableNumber.get()) || order.tableNumber;
  // For an order as soon as possible the time is worked out anew at each call. Otherwise the
  // chosen time counts, or the present if there is none.
  const readyTime = isASAP ? readySoon(location).orderReadyTimestamp : (orderReadyTimestamp ?? currentTime());
  // Table "12" gives the `TableId` 12, "A5" gives null, and no table gives 0. "A5" still reaches
  // the restaurant through the note that `toNotes` writes.
  return {
    SiteId: parseInt(location.locationID, 10),
    Guest:
      user && !isAtTable
        ? userToOrderSubmitGuest(user)
        : { ...genericUser(), ...(isAtTable && { FirstName: remembered.tableGuest.get() ?? '' }) },
    PickUpOnUTC: readyTime.toISOString(),
    IsASAP: isASAP,
    DestinationId: toDestination(destinationID),
    TableId: tableNumber ? numberOrNull(tableNumber) : 0,
    ReferenceId: order.orderReference ?? null,
    Items: order.items
      .map((item) => ovOrderItemToItwercsOrderItem(item, destinationID))
      .map((item, index) => (index ? item : { ItemNumber: 0, ...item })),
    Payments: [],
    InterfaceItems: toNotes({ ...order, tableNumber }),
    CampGuid: '',
  };
}

/**
 * Only a value that isn't a number falls back to the usual destination; 0 is kept. The items don't
 * use this fallback and send null instead.
 */
export function toDestination(destinationID: number): number {
  return numberOrNull(destinationID) ?? usualDestination;
}

/**
 * The helpers number every note 1, so the notes are renumbered here: with instructions and a table
 * they get 1 and 2, with a table alone it gets 1.
 */
function toNotes({ specialInstructions, tableNumber }: Order): ItwercsInterfaceItem[] {
  return [
    ...(specialInstructions ? [specialInstructionsToInterface(specialInstructions)] : []),
    ...(tableNumber ? [tableNumberToInterface(tableNumber)] : []),
  ].map((note, index) => ({ ...note, ItemNo: index + 1 }));
}

export function specialInstructionsToInterface(instructions: string): ItwercsInterfaceItem {
  return {
    ItemNo: 1,
    RecordType: 'SI',
    InterfaceType: 7,
    Description: instructions,
    Seat: 1,
    ParentItemNo: 0,
    SubItems: [],
    RingTime: toUTCText(),
  };
}

export function tableNumberToInterface(tableNumber: string): ItwercsInterfaceItem {
  return specialInstructionsToInterface(`Table: ${tableNumber}`);
}

/**
 * `Amount` is the base price without the options, which carry their own amounts below: 1495 cents
 * become 14.95. A missing price is sent as 0.
 */
export function ovOrderItemToItwercsOrderItem(item: OrderItem, destinationID: number): ItwercsSubmitItem {
  return {
    MenuItemId: Number(item.productID),
    MenuItemDesc: item.name,
    Amount: (item.baseCents ?? 0) / 100,
    OrderTimeUTC: toUTCText(),
    DestinationID: numberOrNull(destinationID),
    SubItems: populateSubItems(item, destinationID),
    Qty: item.quantity,
  };
}

/**
 * The order is fixed: name, instructions, options. A missing name or instruction adds no line, so
 * a product for Ana with two options has three.
 */
export function populateSubItems(
  { guestName, instructions, options }: OrderItem,
  destinationID: number,
): ItwercsSubmitItem[] {
  return [
    ...(guestName ? [guestNameToSubItem(guestName, destinationID)] : []),
    ...(instructions ? [specialInstructionsToSubItem(instructions, destinationID)] : []),
    ...options.map((option) => optionItemToItwercsOrderItem(option, destinationID)),
  ];
}

/**
 * The ID 0 makes it a line of text, and it costs nothing.
 */
export function guestNameToSubItem(guestName: string, destinationID: number): ItwercsSubmitItem {
  return toSubItem(0, `Name: ${guestName}`, 0, destinationID);
}

/**
 * The flag tells instructions from the guest's name, which is also a line of text with the ID 0.
 */
export function specialInstructionsToSubItem(instructions: string, destinationID: number): ItwercsSubmitItem {
  return { ...toSubItem(0, instructions, 0, destinationID), IsInstruction: true };
}

/** itwercs charges an option once, whatever its own quantity is. */
export function optionItemToItwercsOrderItem(
  { optionID, name, addedCents }: OrderItemOption,
  destinationID: number,
): ItwercsSubmitItem {
  // Rounded to whole cents before the division, so 149.6 cents are sent as 1.5 dollars.
  return toSubItem(Number(optionID), name, Math.round(addedCents) / 100, destinationID);
}

function toSubItem(id: number, text: string, dollars: number, destinationID: number): ItwercsSubmitItem {
  return {
    MenuItemId: id,
    MenuItemDesc: text,
    Amount: dollars,
    OrderTimeUTC: toUTCText(),
    DestinationID: numberOrNull(destinationID),
    Qty: 1,
  };
}

/**
 * The whole text must be a number: "5" gives 5, but "5b" gives null, where `parseInt` would give
 * 5.
 */
function numberOrNull(value: number | string): number | null {
  return isNaN(Number(value)) ? null : Number(value);
}
