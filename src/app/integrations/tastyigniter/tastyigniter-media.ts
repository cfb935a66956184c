/*
 * Joins the configured base URL and a picture's file name, adding no slash between them.
 */
import { environment } from '@environments/environment';
import { TastyIgniterMedia } from './tastyigniter-records';

/** Null if there is no picture. */
export function getMediaURL(media: TastyIgniterMedia | null | undefined): string | null {
  return media?.file_name ? environment.tastyIgniterMediaBaseURL + media.file_name : null;
}
