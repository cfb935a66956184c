import { Router } from '@angular/router';

/** Downloads the pages of an area, such as "menu", before the guest opens them. */
export async function loadArea({ config }: Router, path: string): Promise<void> {
  try {
    await config.find((route) => route.path === path)?.loadChildren?.();
  } catch {
    // If this fails, the router asks for the file again.
  }
}
