/** Some vendors leave a list out of their answer if there is nothing in it. */
export function unlessEmpty<T>(list: T[]): T[] | undefined {
  return list.length ? list : undefined;
}

/** Others send null then. */
export function nullIfEmpty<T>(list: T[]): T[] | null {
  return list.length ? list : null;
}
