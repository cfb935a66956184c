import { MonoTypeOperatorFunction, tap } from 'rxjs';

/**
 * A server in trouble can send any answer with a status of success. This turns an answer that isn't the
 * wanted record into a failure, so that it is neither remembered nor used.
 */
export function expecting<T>(isSound: (answer: T) => boolean): MonoTypeOperatorFunction<T> {
  return tap((answer) => {
    if (!isSound(answer)) throw new Error('This is no answer to what was asked.');
  });
}

/**
 * The same for a list that the vendor leaves out if it is empty. Since a server in trouble may have left it
 * out, too, only an answer that `has()` the list may be remembered.
 */
export function expectingList<T extends object>(list: keyof T): MonoTypeOperatorFunction<T> {
  return expecting((answer) => !!answer && (has(list)(answer) || isFineWithoutList(answer)));
}

export function has<T extends object>(field: keyof T): (answer: T) => boolean {
  return (answer) => answer[field] !== undefined;
}

interface Report {
  result?: string;
  errorCode?: unknown;
  message?: unknown;
}

function isFineWithoutList(answer: Report): boolean {
  if (typeof answer !== 'object' || Array.isArray(answer) || answer.errorCode) return false;
  return answer.result ? /success/i.test(answer.result) : !answer.message;
}
