/*
 * Translates orders, guests and trip stages between the app's records and the shapes that Flybuy's
 * server and the phone's plugin expect. A guest first goes through toCustomerInfo; the result then
 * goes, with the site's ID, into toNewOrder for the plugin or toOrderBody for the server. The two
 * tables at the end hold the matching words. Nothing here keeps state or sends requests.
 */
import { Injectable } from '@angular/core';
import { FlybuyCustomerInfo, NewFlybuyOrder } from '@app/core/platform/flybuy-plugin';
import { CardDetails } from '@app/records/card-details';
import { HandoffType } from '@app/records/handoff-type';
import { Order } from '@app/records/order';
import {
  FlybuyOrderBody,
  FlybuyPickupType,
  FlybuyTripStatus,
  LocationUpdate,
  TripState,
} from './flybuy-records';

@Injectable({ providedIn: 'root' })
export class FlybuyMappingService {
  /** Adds the car only for curbside orders, where the restaurant has to recognise it. */
  toCustomerInfo(
    { handoffType }: Order,
    { firstName, lastName, phoneNumber, curbsideInfo }: CardDetails,
  ): FlybuyCustomerInfo {
    // Restaurants don't always ask for all of these.
    const { make, model, color = null } = (handoffType === HandoffType.curbside && curbsideInfo) || {};
    // Honda and Fit give 'Honda Fit', Honda alone gives 'Honda', and without either the empty text
    // becomes null.
    return {
      name: `${firstName} ${lastName}`,
      phone: phoneNumber,
      carType: [make, model].filter(Boolean).join(' ') || null,
      carColor: color,
    };
  }

  /** The order as the phone's plugin needs it. */
  toNewOrder(order: Order, siteID: number, customerInfo: FlybuyCustomerInfo): NewFlybuyOrder {
    // The window starts and ends at the same moment, the time when the order is ready.
    return {
      siteID,
      partnerIdentifier: order.customerFacingID!,
      customerInfo,
      pickupWindow: { start: order.orderReadyTimestamp, end: order.orderReadyTimestamp },
      pickupType: this.handoffTypeToPickupType(order.handoffType),
    };
  }

  /** The order as Flybuy's server needs it. */
  toOrderBody(order: Order, siteID: number, customer: FlybuyCustomerInfo): FlybuyOrderBody {
    return {
      data: {
        site_id: siteID,
        partner_identifier: order.customerFacingID!,
        customer_name: customer.name,
        customer_phone: customer.phone,
        customer_car_color: customer.carColor,
        customer_car_type: customer.carType,
        pickup_type: this.handoffTypeToPickupType(order.handoffType),
        pickup_window: order.orderReadyTimestamp?.toISOString() ?? null,
      },
    };
  }

  handoffTypeToPickupType(type: HandoffType): FlybuyPickupType {
    // Handoffs without an entry, such as dine-in, count as pickup.
    return pickupTypes.get(type) ?? FlybuyPickupType.PICKUP;
  }

  pickupTypeToHandoffType(pickupType: string): HandoffType | undefined {
    // Searches the table backwards, from word to handoff, and finds undefined for an unknown word.
    // Dine-in doesn't survive the round trip: it goes out as 'pickup' and comes back as
    // HandoffType.pickup.
    return [...pickupTypes].find(([, name]) => name === pickupType)?.[0];
  }

  tripStateToTripStatus(state: TripState): FlybuyTripStatus {
    return tripStatuses[state];
  }

  /** The device's coordinates are no plain object and can't be spread, so each value is copied by name. */
  coordinatesToLocationUpdate({ longitude, latitude, accuracy, speed }: LocationUpdate): LocationUpdate {
    return { longitude, latitude, accuracy, speed };
  }
}

/**
 * Read in both directions, so each word may appear only once: of two handoffs with the same word,
 * the reverse search would find just the first.
 */
const pickupTypes = new Map([
  [HandoffType.curbside, FlybuyPickupType.CURBSIDE],
  [HandoffType.delivery, FlybuyPickupType.DELIVERY],
  [HandoffType.dispatch, FlybuyPickupType.DISPATCH],
  [HandoffType.driveThru, FlybuyPickupType.DRIVE_THRU],
  [HandoffType.pickup, FlybuyPickupType.PICKUP],
]);

/**
 * The Record type makes the compiler demand an entry for every TripState, so a new stage can't be
 * forgotten here.
 */
const tripStatuses: Record<TripState, FlybuyTripStatus> = {
  [TripState.CREATED]: FlybuyTripStatus.CREATED,
  [TripState.IN_TRANSIT]: FlybuyTripStatus.EN_ROUTE,
  [TripState.NEARBY]: FlybuyTripStatus.NEARBY,
  [TripState.ARRIVED]: FlybuyTripStatus.ARRIVED,
  [TripState.WAITING]: FlybuyTripStatus.WAITING,
  [TripState.DEPARTED]: FlybuyTripStatus.DEPARTED,
  [TripState.COMPLETE]: FlybuyTripStatus.COMPLETED,
};
