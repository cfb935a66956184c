import { ErrorHandler } from '@angular/core';
import { appPackageManifest } from '@app/core/platform/app-package-manifest';
import {
  ErrorEvent,
  captureMessage,
  createErrorHandler,
  getCurrentScope,
  init,
  setUser,
  showReportDialog,
} from '@sentry/angular';
import { withoutTokens } from './without-tokens';

export type SentryClient = ReturnType<typeof startSentry>;

export function startSentry(dsn: string, appErrors: ErrorHandler) {
  init({ dsn, release: appPackageManifest.version, beforeSend: withoutSecrets });

  // Reports each error before the app's own handler takes it.
  const reporter = createErrorHandler({ logErrors: false });
  const handle = appErrors.handleError.bind(appErrors);
  appErrors.handleError = (error) => {
    reporter.handleError(error);
    handle(error);
  };

  return {
    setUser,
    setTransactionName: (name: string) => void getCurrentScope().setTransactionName(name),
    openFeedbackForm: () => showReportDialog({ eventId: captureMessage('User Submission') }),
  };
}

/**
 * Removes tokens from the whole event, since addresses can be anywhere in it: in messages, in breadcrumbs, in
 * the page's own address.
 */
function withoutSecrets({ sdkProcessingMetadata, ...event }: ErrorEvent): ErrorEvent {
  return { ...JSON.parse(withoutTokens(JSON.stringify(event))), sdkProcessingMetadata };
}
