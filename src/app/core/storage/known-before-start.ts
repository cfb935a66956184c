import { Mode } from '@app/core/mode/settled-mode';
import { text } from './kept';

// The index page reads these before the app is there, and takes nothing else of it along.

export const mode = text<Mode>('visit', 'mode', ['kiosk', 'tableside', 'mobile', 'desktop']);

/** Lies where browsers keep the device preference of this name. */
export const projectKey = text('device', 'CapacitorStorage.projectKey');
