import { untracked } from '@angular/core';
import { NavigationBehaviorOptions, Router } from '@angular/router';

/**
 * For redirects before a page has opened. A typed address, or one that the guest went back to, is already in
 * the history. The redirect replaces its entry, or the Back button would lead there again and again.
 */
export function takeOverEntry(router: Router): NavigationBehaviorOptions {
  return { replaceUrl: untracked(router.currentNavigation)?.extras.replaceUrl };
}
