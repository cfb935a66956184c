import { environment } from '@environments/environment';
import { request } from 'node:http';

/** Uses Node's own client, whose requests don't depend on the fake clock of a later test. */
export function tellBackend(what: 'fail' | 'reset', details: object = {}): Promise<void> {
  return new Promise((resolve, reject) =>
    request(`${environment.domainAPI}/test/${what}`, { method: 'POST', agent: false }, (answer) =>
      answer.resume().on('end', resolve),
    )
      .on('error', reject)
      .end(JSON.stringify(details)),
  );
}
