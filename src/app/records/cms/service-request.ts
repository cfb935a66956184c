import { VendorID } from '../vendor-id';

/** A table's call for service. */
export interface ServiceRequest {
  service_types: { newItem: true; type: ServiceType }[];
  additional_instructions: string | null;
  table_number: string;
  /** Local time as "YYYY-MM-DD HH:mm:ss". */
  created_time: string;
  location_id: VendorID;
}

export type ServiceType = 'silverware' | 'To Go Box' | 'Napkins' | 'Server' | 'Manager';
