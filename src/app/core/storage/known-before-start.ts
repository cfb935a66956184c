import { Mode } from '@app/core/mode/settled-mode';
import { text } from './kept';

// The index page reads these values before the app is there. They have a file of their own, so that it needs
// nothing else of the app.

export const mode = text<Mode>('visit', 'mode', ['kiosk', 'tableside', 'mobile', 'desktop']);

/** Browsers keep the device preference `projectKey` under this name. */
export const projectKey = text('device', 'CapacitorStorage.projectKey');
