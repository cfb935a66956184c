import { HttpEvent, HttpRequest } from '@angular/common/http';
import { Subject } from 'rxjs';
import { EqualReadsInterceptor } from './equal-reads.interceptor';

function send(method: string, address: string) {
  const answer = new Subject<HttpEvent<unknown>>();
  let cache: string | undefined;
  EqualReadsInterceptor(new HttpRequest<unknown>(method, address, null), (request) => {
    ({ cache } = request);
    return answer;
  }).subscribe({ error: () => {} });
  // `cache` is already set here, because the interceptor calls the next handler synchronously.
  return { cache, answer };
}

it.each([
  ['GET', '/vendor/punchh/checkins/balance', true],
  ['POST', '/vendor/olo/users/getorcreate', false],
  ['GET', '/items/branding', false],
])('%s %s doesn’t wait for an equal one: %s', (method, address, goesOutAtOnce) => {
  const [first, second] = [send(method, address), send(method, address)];
  expect(first.cache).toBeUndefined();
  expect(second.cache).toBe(goesOutAtOnce ? 'no-store' : undefined);

  // A failure also frees the address, so the next read counts as a first one.
  first.answer.error(new Error('lost'));
  expect(send(method, address).cache).toBeUndefined();
});
