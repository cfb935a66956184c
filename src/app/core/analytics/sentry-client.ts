import { Injector } from '@angular/core';
import { NavigationEnd, NavigationStart, Router } from '@angular/router';
import { appPackageManifest } from '@app/core/platform/app-package-manifest';
import { remembered } from '@app/core/storage/remembered';
import {
  browserTracingIntegration,
  captureException,
  captureMessage,
  getActiveSpan,
  getClient,
  getCurrentScope,
  init,
  replayIntegration,
  setUser,
  showReportDialog,
  startBrowserTracingNavigationSpan,
  startInactiveSpan,
  updateSpanName,
} from '@sentry/angular';
import { startTransport } from './sentry-transport';

export type SentryClient = ReturnType<typeof startSentry>;

/** The app's own error handler reports these errors already, and what is logged can be about the guest. */
const unwanted = ['GlobalHandlers', 'Console'];

export function startSentry(dsn: string, injector: Injector) {
  // The library would record every visit, and draw only when an error occurs.
  const isTraced = remembered.isTraced.get() ?? Math.random() < 0.1;
  remembered.isTraced.set(isTraced);
  // Safari has it since 16.4.
  const canCompress = !!window.CompressionStream;
  init({
    dsn,
    release: appPackageManifest.version,
    transport: startTransport,
    integrations: (usual) => [
      ...usual.filter(({ name }) => !unwanted.includes(name)),
      // The app's own files have no telling names, and would be most of each trace.
      ...(isTraced ? [browserTracingIntegration({ ignoreResourceSpans: ['resource.script'] })] : []),
      ...(isTraced && canCompress ? [replayIntegration({ useCompression: false })] : []),
    ],
    // Failed requests are reported as texts. With the stack of the report itself they would count as one error.
    attachStacktrace: false,
    // One report for each trace is half as large as one for each part of it.
    traceLifecycle: 'static',
    tracesSampleRate: 1,
    replaysOnErrorSampleRate: 1,
    // A vendor that doesn't allow the library's headers would refuse every order.
    tracePropagationTargets: [],
    // The service would keep each guest's IP address otherwise.
    dataCollection: { userInfo: false },
  });
  if (isTraced) traceRoutes(injector.get(Router));

  return {
    report: (error: string | Error) => captureException(error, { mechanism: { handled: false } }),
    setUser,
    setTransactionName: (name: string) => {
      getCurrentScope().setTransactionName(name);
      const trace = getActiveSpan();
      if (trace) updateSpanName(trace, name);
    },
    openFeedbackForm: () => showReportDialog({ eventId: captureMessage('User Submission') }),
  };
}

/**
 * A trace goes on until a page has opened, which has a name. On the way there guests can be led elsewhere, such as to
 * the sign-in.
 */
function traceRoutes(router: Router): void {
  const client = getClient()!;
  const startOpening = () => startInactiveSpan({ name: 'Opening the page', op: 'router' });
  let opening = router.currentNavigation() && startOpening();
  router.events.subscribe((event) => {
    if (event instanceof NavigationStart && !opening?.isRecording()) {
      const { href, pathname } = new URL(event.url, location.href);
      startBrowserTracingNavigationSpan(client, { name: pathname }, { url: href });
      opening = startOpening();
    }
    if (event instanceof NavigationEnd) opening?.end();
  });
}
