import { untracked } from '@angular/core';
import { NavigationBehaviorOptions, Router } from '@angular/router';

/**
 * For who is sent elsewhere before a page has opened. An address that was typed or gone back to stands in the history
 * already: the other page takes its entry over, or the Back button would lead there again and again.
 */
export function takeOverEntry(router: Router): NavigationBehaviorOptions {
  return { replaceUrl: untracked(router.currentNavigation)?.extras.replaceUrl };
}
