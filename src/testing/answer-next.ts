import { tellBackend } from './tell-backend';

interface Answer {
  /** A regular expression for method and path, such as "POST .*\/baskets\/create". */
  call: string;
  /** 500 if not given. */
  status?: number;
  /** A text stands for a page. */
  body?: object | string;
  /** The number of matching calls that get this answer; one if not given. With 0, the call is answered as usual again. */
  count?: number;
}

/** Makes the sample backend answer this test's next matching calls differently, as a failing server would. */
export function answerNext(answer: Answer): Promise<void> {
  return tellBackend('fail', answer);
}
