/*
 * Lets component fixtures detect changes by themselves and hands out the app's vendor table.
 */
import { ComponentFixtureAutoDetect } from '@angular/core/testing';
import { VendorTable } from '@app/core/providers/vendor-table';
import { vendors } from '@app/integrations/vendors';

export default [
  { provide: ComponentFixtureAutoDetect, useValue: true },
  { provide: VendorTable, useValue: vendors },
];
