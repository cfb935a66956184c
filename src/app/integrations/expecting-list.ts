import { expecting } from '@app/core/network/expecting';
import { MonoTypeOperatorFunction } from 'rxjs';

/**
 * Like `expecting()`, for a list that is null or left out if it is empty. Since a server in trouble may have left
 * it out, too, only an answer that `has()` the list may be remembered.
 */
export function expectingList<T extends object>(list: keyof T): MonoTypeOperatorFunction<T> {
  return expecting((answer) => !!answer && (has(list)(answer) || isFineWithoutList(answer)));
}

export function has<T extends object>(field: keyof T): (answer: T) => boolean {
  return (answer) => answer[field] != null;
}

interface Report {
  result?: string;
  errorCode?: unknown;
  errorMessage?: unknown;
  message?: unknown;
}

function isFineWithoutList(answer: Report): boolean {
  if (typeof answer !== 'object' || Array.isArray(answer) || answer.errorCode) return false;
  return answer.result ? /success/i.test(answer.result) : !answer.message && !answer.errorMessage;
}
