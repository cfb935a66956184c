/*
 * Gives requests to Flybuy typed methods and hands them to FlybuyHttpService, which finds the
 * server and sends them. Bodies travel inside a `data` field, and orders and sites come back in
 * one. The site methods unwrap it, while the order methods pass the whole answer on, so their
 * callers have to tell a single order from a list.
 */
import { Injectable, inject } from '@angular/core';
import { Observable, map } from 'rxjs';
import { path, query } from '../vendor-path';
import { FlybuyHttpService } from './flybuy-http.service';
import {
  CustomerRatingEvent,
  FlybuyAnswer,
  FlybuyCustomerBody,
  FlybuyOrder,
  FlybuyOrderBody,
  FlybuySite,
  LocationUpdateEvent,
  StateChangeEvent,
} from './flybuy-records';

/** Flybuy's endpoints. Those for orders answer one order or a list of them. */
@Injectable({ providedIn: 'root' })
export class FlybuyAPIService {
  private readonly http = inject(FlybuyHttpService);

  createAnOrder(body: FlybuyOrderBody): Observable<OrderAnswer> {
    // FlybuyOrderBody already has its `data` field, so the body goes out as it is, unlike events
    // and customers, which their methods wrap.
    return this.http.post('/orders', body);
  }

  createAnOrderWithTags(body: FlybuyOrderBody): Observable<OrderAnswer> {
    return this.http.post('/orders?include=tags', body);
  }

  getOrderByFlybuyIdentifier(id: string): Observable<OrderAnswer> {
    return this.http.get(path`/orders/${id}` + '?include=site,tags');
  }

  getOrderByPartnerIdentifier(partnerID: string): Observable<OrderAnswer> {
    // This is the identifier that the order was registered under, not the ID that Flybuy gave it.
    return this.http.get('/orders' + query({ partner_identifier: partnerID }));
  }

  getAllOrders(): Observable<OrderAnswer> {
    return this.http.get('/orders');
  }

  getAllOrdersForCustomer(id: string): Observable<OrderAnswer> {
    return this.http.get(path`/customers/${id}/orders`);
  }

  sendStateChangeEvent(event: StateChangeEvent): Observable<unknown> {
    // Events share one endpoint; event_type in the body tells them apart.
    return this.http.post('/events', { data: event });
  }

  sendLocationUpdateEvent(event: LocationUpdateEvent): Observable<unknown> {
    return this.http.post('/events', { data: event });
  }

  sendCustomerRatingEvent(event: CustomerRatingEvent): Observable<unknown> {
    return this.http.post('/events', { data: event });
  }

  getAllSites(): Observable<FlybuySite[]> {
    return this.http.get<FlybuyAnswer<FlybuySite[]>>('/sites').pipe(map(({ data }) => data));
  }

  getSiteByPartnerIdentifier(partnerID: string): Observable<FlybuySite> {
    // The answer is a list even for a single identifier, so the first site is taken.
    return this.http
      .get<FlybuyAnswer<FlybuySite[]>>('/sites' + query({ partner_identifier: partnerID }))
      .pipe(map(({ data }) => data[0]));
  }

  getCustomerDetails(id: string): Observable<unknown> {
    return this.http.get(path`/customers/${id}`);
  }

  getAllCustomers(): Observable<unknown> {
    return this.http.get('/customers');
  }

  createCustomer(customer: FlybuyCustomerBody): Observable<unknown> {
    return this.http.post('/customers', { data: customer });
  }

  updateCustomer(id: string, customer: FlybuyCustomerBody): Observable<unknown> {
    return this.http.put(path`/customers/${id}`, { data: customer });
  }
}

type OrderAnswer = FlybuyAnswer<FlybuyOrder | FlybuyOrder[]>;
