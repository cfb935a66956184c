import { tellBackend } from './tell-backend';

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
export function answerNext(answer: Answer): Promise<void> {
  return tellBackend('fail', answer);
}
