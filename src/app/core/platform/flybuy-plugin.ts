import { InjectionToken } from '@angular/core';
import { registerPlugin } from '@capacitor/core';
import { hasPlugin } from './has-plugin';

/** Flybuy's plugin, which the vendor gives to its customers. */
export interface FlybuyPlugin {
  /** The customer is missing if the phone has none yet. */
  getCurrentCustomer(): Promise<{ customer?: FlybuyCustomer }>;
  getSiteByPartnerID(options: { id: string }): Promise<{ site: { id: number } }>;
  createCustomer(options: NewFlybuyCustomer): Promise<{ customer: FlybuyCustomer }>;
  createOrder(options: NewFlybuyOrder): Promise<{ order: { id: number } }>;
  updateCustomerState(options: {
    orderID: number;
    customerState: string;
  }): Promise<{ order: { id: number } }>;
  registerForPushNotifications(options: { token: string }): Promise<void>;
}

export interface FlybuyCustomer {
  info: FlybuyCustomerInfo;
}

export interface FlybuyCustomerInfo {
  name: string;
  phone: string;
  carType: string | null;
  carColor: string | null;
}

export interface NewFlybuyCustomer {
  customerInfo: FlybuyCustomerInfo;
  termsOfService: boolean;
  ageVerification: boolean;
}

export interface NewFlybuyOrder {
  siteID: number;
  partnerIdentifier: string;
  customerInfo: FlybuyCustomerInfo;
  pickupWindow: { start: Date | null; end: Date | null };
  pickupType: string;
}

const no = async (): Promise<never> => {
  throw new Error('Method not implemented.');
};

/** For browsers, and for phone apps without the plugin. */
export class FlybuyWeb implements FlybuyPlugin {
  getCurrentCustomer = no;
  getSiteByPartnerID = no;
  createCustomer = no;
  createOrder = no;
  updateCustomerState = no;
  registerForPushNotifications = no;
}

const plugin = registerPlugin<FlybuyPlugin>('Flybuy');

/** Provided as a function: plugins are proxies that have every method, so Angular would call `ngOnDestroy` on them. */
export const flybuyPlugin = new InjectionToken<() => FlybuyPlugin>('Flybuy plugin', {
  factory: () => () => (hasPlugin('Flybuy') ? plugin : new FlybuyWeb()),
});
