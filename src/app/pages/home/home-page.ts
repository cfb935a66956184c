import { CustomPage } from '@app/records/cms/custom-page';

/** Some brands write the slug as "/home" or the like. */
export function isHomePage({ slug, status }: CustomPage): boolean {
  return status === 'published' && slug?.replace(/[^\w\s]/g, '') === 'home';
}
