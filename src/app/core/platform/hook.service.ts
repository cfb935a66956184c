import { Injectable } from '@angular/core';

/** A function, or an object with the name of one of its methods. */
export type HookCallback = HookFunction | [target: object, method: string];
type HookFunction = (...args: never[]) => unknown;

interface Hook {
  callback: HookCallback;
  priority: number;
}

/**
 * Lets one part of the app change a value of another, or react to its actions, without either knowing the
 * other.
 */
@Injectable({ providedIn: 'root' })
export class HookService {
  private readonly filters = new Map<string, Hook[]>();
  private readonly actions = new Map<string, Hook[]>();
  private readonly lastParams = new Map<string, unknown[]>();

  /**
   * Callbacks run from the lowest priority to the highest, and within one priority in the order in which they
   * were added.
   */
  addFilter(name: string, callback: HookCallback, priority = 10): void {
    add(this.filters, name, { callback, priority });
  }

  /** With `replay`, the new callback is also told of an action that has already happened. */
  addAction(name: string, callback: HookCallback, priority = 10, replay = true): void {
    const isNew = add(this.actions, name, { callback, priority });
    const params = this.lastParams.get(name);
    if (isNew && replay && params) run(callback, params);
  }

  applyFilters<T>(name: string, value: T, ...extra: unknown[]): T {
    const filters = this.filters.get(name) ?? [];
    return filters.reduce((current, { callback }) => run(callback, [current, ...extra]) as T, value);
  }

  doAction(name: string, ...params: unknown[]): void {
    this.lastParams.set(name, params);
    this.actions.get(name)?.forEach(({ callback }) => run(callback, params));
  }
}

/** Answers false if the same callback is already there with this priority. */
function add(hooks: Map<string, Hook[]>, name: string, hook: Hook): boolean {
  const added = hooks.get(name) ?? [];
  if (added.some((other) => other.priority === hook.priority && isSame(other.callback, hook.callback))) {
    return false;
  }
  hooks.set(
    name,
    [...added, hook].sort((a, b) => a.priority - b.priority),
  );
  return true;
}

function isSame(a: HookCallback, b: HookCallback): boolean {
  return a === b || (Array.isArray(a) && Array.isArray(b) && a[0] === b[0] && a[1] === b[1]);
}

function run(callback: HookCallback, args: unknown[]): unknown {
  if (typeof callback === 'function') return callback(...(args as never[]));
  if (!Array.isArray(callback) || callback.length !== 2) throw new Error('Invalid HookService argument.');
  const [target, method] = callback as [Record<string, HookFunction>, string];
  return target[method](...(args as never[]));
}
