import { HttpErrorResponse } from '@angular/common/http';
import { environment } from '@environments/environment';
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
  new GlobalErrorHandler().handleError(error);
  return print.mock.calls;
}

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
