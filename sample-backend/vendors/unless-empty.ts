/** Some vendors leave a list out of their answer if there is nothing in it. */
export function unlessEmpty<T>(list: T[]): T[] | undefined {
  return list.length ? list : undefined;
}
