/*
 * Turns the CMS settings of four vendors into the way a member's code is drawn. The rules share no
 * state: each takes the CMS service, reads its own vendor's settings and falls back to a fixed
 * mode where they are absent.
 */
import { MemberCodeRule } from '@app/core/providers/member-code';
import { CodeDisplayMode } from '@app/records/code-display-mode';
import { map } from 'rxjs';

const { none, qr, barcode } = CodeDisplayMode;
const modes: Record<string, CodeDisplayMode> = { qrcode: qr, barcode };

export const ofPersonica: MemberCodeRule = (cms) =>
  cms
    .getPersonicaSettings()
    .pipe(map((settings) => ({ mode: modes[settings?.display_codes_as ?? ''] ?? none })));

/** Brands write "QR Code" or "qrcode". */
export const ofPunchh: MemberCodeRule = (cms) =>
  cms.getPunchhSettings().pipe(
    map((settings) => {
      // Only the first space is dropped: "QR Code" becomes "qrcode" and is found, while "Q R Code"
      // becomes "qr code" and gives none.
      const name = settings?.display_codes_as?.toLowerCase().replace(' ', '');
      return { mode: modes[name ?? ''] ?? none };
    }),
  );

/** Without these settings the code is a barcode, and stays one. */
export const ofPaytronix: MemberCodeRule = (cms) =>
  cms.getPaytronixSettings().pipe(
    map((settings) => {
      const { show_code_as_barcode = true, prevent_code_toggle = true } = settings ?? {};
      return { mode: show_code_as_barcode ? barcode : qr, isFixed: prevent_code_toggle };
    }),
  );

export const ofSpendgo: MemberCodeRule = (cms) =>
  cms.getSpendgoSettings().pipe(map((settings) => ({ mode: settings?.show_code_as_barcode ? barcode : qr })));
