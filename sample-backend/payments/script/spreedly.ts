/*
 * Puts one shared `HostedCardFields` on the window as `Spreedly`.
 */
import { HostedCardFields } from './hosted-card-fields';

Object.assign(window, { Spreedly: new HostedCardFields() });
