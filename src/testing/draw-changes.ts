import { ApplicationRef } from '@angular/core';

let app: ApplicationRef | undefined;

/** Names the app of the running test. */
export function drawApp(started: ApplicationRef): void {
  app = started;
}

/** Draws what has changed. On a busy machine the next frame can come long after a test has seen the change. */
export function drawChanges(): void {
  if (app && !app.destroyed) app.tick();
}
