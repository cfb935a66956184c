/**
 * Says when a value is removed. "member": with the sign-out, and when the next guest begins. "account": with
 * the sign-out, but until then all tabs share it. "guest": when the next guest begins at a kiosk or table.
 * "visit": with the tab. "device": never.
 */
export type Scope = 'member' | 'account' | 'guest' | 'visit' | 'device';

/** One value that the browser remembers. If it is damaged or of an unexpected kind, it counts as absent. */
export class Kept<T> {
  constructor(
    readonly scope: Scope,
    readonly key: string,
    private readonly read: (text: string) => T | null,
    private readonly write: (value: T) => string = String,
  ) {}

  get(): T | null {
    const text = this.storage.getItem(this.key);
    try {
      return text === null ? null : this.read(text);
    } catch {
      return null;
    }
  }

  set(value: T): void {
    this.storage.setItem(this.key, this.write(value));
  }

  clear(): void {
    this.storage.removeItem(this.key);
  }

  private get storage(): Storage {
    return this.scope === 'device' || this.scope === 'account' ? localStorage : sessionStorage;
  }
}

/** `values` lists the allowed ones. An empty text counts as absent. */
export const text = <T extends string>(scope: Scope, key: string, values?: readonly T[]) =>
  new Kept<T>(scope, key, (kept) => (!values || values.includes(kept as T) ? (kept as T) || null : null));

/** A vendor's id. */
export const id = (scope: Scope, key: string) =>
  new Kept<string>(scope, key, (kept) => (/^[\w-]*$/.test(kept) ? kept : null));

export const flag = (scope: Scope, key: string) => new Kept<boolean>(scope, key, (kept) => kept === 'true');

export const number = (scope: Scope, key: string) =>
  new Kept<number>(scope, key, (kept) => {
    const value = parseFloat(kept);
    return isNaN(value) ? null : value;
  });

/** Without these `fields` the record counts as absent. */
export const record = <T extends object>(scope: Scope, key: string, ...fields: (keyof T)[]) =>
  json<T>(scope, key, (value) => (isRecord(value, fields) ? value : null));

/** The same for a record whose times have to be read back as a `Date`. */
export const dated = <T extends object>(scope: Scope, key: string, ...fields: (keyof T)[]) =>
  json<T>(scope, key, (value) => (isRecord(value, fields) ? value : null), toTime);

/** Entries without one of these `fields` are left out. */
export const records = <T extends object>(scope: Scope, key: string, ...fields: (keyof T)[]) =>
  list(scope, key, (value): value is T => isRecord(value, fields));

export const texts = (scope: Scope, key: string) => list(scope, key, (value) => typeof value === 'string');

const list = <T>(scope: Scope, key: string, isEntry: (value: unknown) => value is T) =>
  json<T[]>(scope, key, (value) => (Array.isArray(value) ? value.filter(isEntry) : null));

const json = <T>(
  scope: Scope,
  key: string,
  check: (value: unknown) => T | null,
  revive?: (key: string, value: unknown) => unknown,
) => new Kept<T>(scope, key, (kept) => check(JSON.parse(kept, revive)), JSON.stringify);

const toTime = (_: string, value: unknown) =>
  typeof value === 'string' && /^\d{4}-\d\d-\d\dT[\d:.]+Z$/.test(value) ? new Date(value) : value;

function isRecord<T extends object>(value: unknown, fields: (keyof T)[]): value is T {
  return typeof value === 'object' && !!value && fields.every((field) => (value as T)[field] != null);
}
