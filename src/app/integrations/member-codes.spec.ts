/*
 * Checks, for four vendors, which kind of code a member is shown for given CMS settings. Each
 * row's rule is looked up in the vendor table, run against a stubbed CMS and judged by its first
 * answer.
 */
import { DirectusService } from '@app/core/cms/directus.service';
import { CodeDisplayMode } from '@app/records/code-display-mode';
import { firstValueFrom, of } from 'rxjs';
import { vendors } from './vendors';

const { none, qr, barcode } = CodeDisplayMode;

it.each([
  ['personica', { display_codes_as: 'qrcode' }, { mode: qr }],
  ['personica', { display_codes_as: 'QRCode' }, { mode: none }],
  ['punchh-olo', { display_codes_as: 'Bar Code' }, { mode: barcode }],
  ['punchh-olo', { display_codes_as: 'Q R Code' }, { mode: none }],
  ['punchh-olo', null, { mode: none }],
  ['paytronix', {}, { mode: barcode, isFixed: true }],
  ['paytronix', { show_code_as_barcode: false, prevent_code_toggle: false }, { mode: qr, isFixed: false }],
  ['spendgo', { show_code_as_barcode: true }, { mode: barcode }],
  ['spendgo', {}, { mode: qr }],
])('draws the codes of %s with %j as %j', async (vendor, settings, code) => {
  // All four getters answer with the row's settings, so a rule finds them whichever getter it
  // calls.
  const read = () => of(settings);
  const cms = {
    getPersonicaSettings: read,
    getPunchhSettings: read,
    getPaytronixSettings: read,
    getSpendgoSettings: read,
  } as unknown as DirectusService;
  const rule = await vendors.factsOf(vendor).memberCode!();
  expect(await firstValueFrom(rule(cms))).toEqual(code);
});
