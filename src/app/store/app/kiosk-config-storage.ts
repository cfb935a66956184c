import { KioskConfig } from '@app/integrations/records/cms/kiosk-config';

/** A kiosk remembers which row of the brand's kiosks it is. */
const key = 'kioskConfig';

export function readKioskConfig(): KioskConfig | null {
  try {
    return JSON.parse(localStorage.getItem(key) ?? 'null');
  } catch {
    return null;
  }
}

export function writeKioskConfig(config: KioskConfig) {
  localStorage.setItem(key, JSON.stringify(config));
}
