/*
 * Checks what the handler prints for each kind of error, then what the monitoring sends. The first
 * part calls a handler directly and reads the console. The second starts the app with a made-up
 * monitoring address, catches its reports in a replaced `fetch` and leaves other requests to the
 * real one. `environment` and the monitoring's client are shared by the tests, so both are set
 * back after each.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { remembered } from '@app/core/storage/remembered';
import { environment } from '@environments/environment';
import { getClient, getCurrentScope } from '@sentry/angular';
import { answerNext } from '@testing/answer-next';
import { startApp } from '@testing/start-app';
import { tellBackend } from '@testing/tell-backend';
import { hurryTimers } from '@testing/timers';
import { visit } from '@testing/group-pages';
import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';
import { GlobalErrorHandler } from './global-error-handler';

const boom = new Error('Boom');
const answer = (error: unknown) =>
  new HttpErrorResponse({ status: 500, statusText: 'Oops', url: '/x', error });

afterEach(() => {
  environment.allowConsoleErrors = true;
  vi.restoreAllMocks();
});

function printed(error: unknown) {
  const print = vi.spyOn(console, 'error').mockImplementation(() => {});
  // The handler injects the monitoring when it is built, so it needs an injection context.
  TestBed.runInInjectionContext(() => new GlobalErrorHandler()).handleError(error);
  return print.mock.calls;
}

// An `Error` is printed as the object itself, which keeps its stack. Of an answer, its body counts
// first, if it is an error or a text; a record falls back to the message that Angular made, here
// with `/x` and 500.
it.each([
  ['a text', 'Out of salt', 'Out of salt'],
  ['an error', boom, boom],
  ['an error wrapped in another', Object.assign(new Error('Uncaught'), { rejection: boom }), boom],
  ['an answer with an error', answer(boom), boom],
  ['an answer with an error event', answer(new ErrorEvent('error', { message: 'No route' })), 'No route'],
  ['an answer with a text', answer('Try later'), 'Server returned code 500, with body "Try later"'],
  ['an answer with a record', answer({ code: 7 }), 'Http failure response for /x: 500 Oops'],
  ['anything else', { code: 7 }, 'Handled unknown error'],
  ['nothing', undefined, 'Handled unknown error'],
])('prints %s', (_, error, text) => {
  expect(printed(error)).toEqual([[text]]);
});

it('prints nothing where the console is closed to errors', () => {
  environment.allowConsoleErrors = false;
  expect(printed(boom)).toEqual([]);
});

describe('with an error monitoring', () => {
  // Taken before the tests replace it, since the replacement passes other requests on to it.
  const { fetch } = globalThis;
  const reports: { transaction?: string; message?: string; spans?: object[] }[] = [];
  const headers = new Set<string>();

  beforeEach(() => {
    environment.sentryDSN = 'https://key@monitoring.test/1';
    environment.allowConsoleErrors = false;
    reports.length = 0;
    vi.stubGlobal('fetch', async (address: string, init: RequestInit = {}) => {
      new Headers(init.headers).forEach((_, name) => headers.add(name));
      if (!address.startsWith('https://monitoring.test')) return fetch(address, init);
      // A report is sent as lines of JSON: a head, the head of its item, then the item itself,
      // hence the index 2.
      reports.push(JSON.parse(String(init.body).split('\n')[2]));
      return new Response();
    });
    vi.stubGlobal('CompressionStream', undefined);
  });

  afterEach(async () => {
    environment.sentryDSN = '';
    await getClient()?.close();
    // Closing the client doesn't take it from the scope, where the next test would still find it.
    getCurrentScope().setClient(undefined);
  });

  // Comes first, since the library watches only the requests of the first test.
  it('traces each page by its name, and adds no headers to requests', async () => {
    remembered.isTraced.set(true);
    const app = await startApp();
    await visit(app, '/user/create-account');
    await vi.waitFor(() => expect(getClient()).toBeDefined());
    await visit(app, '/profile');

    // Only traces have spans; reports of errors are left out.
    const traces = () => reports.filter(({ spans }) => spans).map(({ transaction }) => transaction);
    await vi.waitFor(() => expect(traces()).toEqual(['Create Account', 'Login']));
    await window.fetch(environment.domainAPI);
    expect(headers).not.toContain('sentry-trace');
  });

  it('reports a failed start once, without the answer', async () => {
    hurryTimers();
    // The count is high so that repeated requests fail as well, until the backend is reset below.
    await answerNext({ call: 'items/branding', count: 1000, body: 'ana@example.com is unknown' });
    // Not awaited yet, because the reports are checked while the start is still failing.
    const starting = startApp();

    const failures = () => reports.filter(({ message }) => message?.includes('items/branding'));
    await vi.waitFor(() => expect(failures()).toHaveLength(1));
    // Leaves time for a second report, which the first check would have missed.
    await new Promise((resolve) => setTimeout(resolve, 30_000));
    expect(failures()).toHaveLength(1);
    expect(JSON.stringify(reports)).not.toContain('ana@example.com');

    await tellBackend('reset');
    await starting;
  });

  // One error comes before the download has failed and one after. Neither may be held for a report
  // that can't be sent any more.
  it('keeps no errors if its download fails', async () => {
    hurryTimers();
    const load = vi.fn().mockRejectedValue(new Error('Lost'));
    vi.stubGlobal('loadAlone', load);
    TestBed.configureTestingModule({
      providers: [{ provide: ErrorHandler, useClass: GlobalErrorHandler }],
    });
    // The error is made within a function so that no variable of the test holds on to it.
    const fail = () => {
      const error = new Error('Boom');
      TestBed.inject(ErrorHandler).handleError(error);
      return new WeakRef(error);
    };
    const early = fail();
    await vi.waitFor(() => expect(load).toHaveBeenCalled());
    const late = fail();
    // A `WeakRef` keeps its target alive until the current job ends, so the collection has to wait
    // for a later one.
    await new Promise((resolve) => setTimeout(resolve));

    // The flag adds `gc` only to contexts made after it, so it is fetched from a new one.
    setFlagsFromString('--expose_gc');
    runInNewContext('gc')();
    expect([early.deref(), late.deref()]).toEqual([undefined, undefined]);
  });
});
