import { CustomPage } from '@app/integrations/records/cms/custom-page';

/** Brands also write "/home" and the like. */
export function isHomePage({ slug, status }: CustomPage): boolean {
  return status === 'published' && slug?.replace(/[^\w\s]/g, '') === 'home';
}
