/*
 * Makes one lookup injectable under two names, which both return the state's code.
 */
import { Injectable } from '@angular/core';
import { getStateCodeFromZip } from './state-code';

@Injectable({ providedIn: 'root' })
export class AddressService {
  readonly getStateCodeFromZip = getStateCodeFromZip;
  readonly getStateFromZip = getStateCodeFromZip;
}
