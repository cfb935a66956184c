import { environment } from '@environments/environment';

interface Answer {
  /** Regular expression for method and path, such as "POST .*\/baskets\/create". */
  call: string;
  /** 500 unless given. */
  status?: number;
  body?: object;
  /** How many matching calls get this answer; one unless given. */
  count?: number;
}

/** Makes the sample backend answer the next matching calls of this test differently, as a failing server would. */
export async function answerNext(answer: Answer): Promise<void> {
  const address = `${environment.domainAPI}/test/fail`;
  await fetch(address, { method: 'POST', body: JSON.stringify(answer) });
  onTestFinished(() => fetch(address, { method: 'DELETE' }).then(() => undefined));
}
