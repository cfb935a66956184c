import { environment } from '@environments/environment';
import { request } from 'node:http';

export function tellBackend(what: 'fail' | 'reset', details: object = {}): Promise<void> {
  return post(`test/${what}`, JSON.stringify(details));
}

/** Lets something happen that guests don't do, as `/api/<site>/meanwhile` does. */
export function meanwhile(
  what: 'answer-late' | 'ask-more' | 'end-sessions' | 'publish-menu' | 'raise-price',
  { brand = 'brinworth', dish = 'The Brinworth', email = 'ana@example.com', seconds = 1 } = {},
): Promise<void> {
  return post(`${brand}/meanwhile/${what}`, `${new URLSearchParams({ dish, email, seconds: `${seconds}` })}`);
}

/** Uses Node's own client, whose requests don't depend on the fake clock of a later test. */
function post(path: string, body: string): Promise<void> {
  const headers = { 'Content-Type': 'application/x-www-form-urlencoded' };
  return new Promise((resolve, reject) =>
    request(`${environment.domainAPI}/${path}`, { method: 'POST', agent: false, headers }, (answer) =>
      answer.resume().on('end', resolve),
    )
      .on('error', reject)
      .end(body),
  );
}
