import { FetchBackend } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { troubles } from './troubled-backend';

/**
 * From now on, requests with this in their address or content go wrong, all of them or the next `count`. The returned
 * function tells how many have.
 */
export function inTrouble(what: RegExp, trouble: keyof typeof troubles, count = Infinity): () => number {
  const backend = TestBed.inject(FetchBackend);
  const handle = backend.handle.bind(backend);
  let troubled = 0;
  vi.spyOn(backend, 'handle').mockImplementation((request) => {
    const answer = handle(request);
    if (troubled === count || !what.test(request.url + JSON.stringify(request.body))) return answer;
    troubled++;
    return troubles[trouble].instead(answer);
  });
  return () => troubled;
}
