import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler, Injectable, inject } from '@angular/core';
import { SentryService } from '@app/core/analytics/sentry.service';
import { environment } from '@environments/environment';

/** Reports the errors that nobody else handled. The guest sees nothing of them. */
@Injectable()
export class GlobalErrorHandler implements ErrorHandler {
  private readonly monitoring = inject(SentryService);

  handleError(error: unknown): void {
    // What a server answers can repeat what the guest has typed.
    this.monitoring.report(errorText(error, { withAnswer: false }));
    if (environment.allowConsoleErrors) console.error(errorText(error, { withAnswer: true }));
  }
}

/** The message to report, or the error itself if it is an `Error`. */
function errorText(error: unknown, { withAnswer }: { withAnswer: boolean }): string | Error {
  // A rejected promise arrives as an error around its reason.
  const cause = (error as { rejection?: unknown } | null)?.rejection ?? error;
  if (typeof cause === 'string' || cause instanceof Error) {
    return cause;
  }
  if (!(cause instanceof HttpErrorResponse)) {
    return 'Handled unknown error';
  }
  const { error: body, status, message } = cause;
  if (body instanceof Error) {
    return body;
  }
  if (body instanceof ErrorEvent && body.message) {
    return body.message;
  }
  return withAnswer && typeof body === 'string'
    ? `Server returned code ${status}, with body "${body}"`
    : message;
}
