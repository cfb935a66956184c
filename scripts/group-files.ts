import { BuiltFiles, withImports } from './built-files';

/** Asking for a file costs as much time as this many bytes of code. */
const requestBytes = 5000;

/** Built files that become one. */
interface Group {
  files: string[];
  bytes: number;
  /** Everything that it needs, directly or not. */
  imports: Set<Group>;
  /** Who loads it, in the order of the openings: their weight, or 0. */
  loads: number[];
}

/**
 * Finds out which files to merge, and answers the groups by the names of their files. An opening is what a
 * guest loads in one go: a list of files, with a weight that says how much its speed matters. First all files
 * come together that the same openings load. Then two groups at a time are merged, as long as the saved
 * requests are worth more than the code that some openings load without need.
 */
export function groupFiles(
  built: BuiltFiles,
  start: Set<string>,
  openings: { files: string[]; weight: number }[],
): string[][] {
  const groups = sameOpenings(built, start, openings);
  for (;;) {
    let best = { saving: 0, pair: [] as Group[] };
    groups.forEach((one, index) => {
      for (const other of groups.slice(index + 1)) {
        const saving = savingOf(one, other, best.saving);
        if (saving > best.saving && !isCircular(one, other)) best = { saving, pair: [one, other] };
      }
    });
    const [one, other] = best.pair;
    if (!one) return groups.map(({ files }) => files);
    merge(groups, one, other);
  }
}

function sameOpenings(
  built: BuiltFiles,
  start: Set<string>,
  openings: { files: string[]; weight: number }[],
): Group[] {
  const loads = new Map<string, number[]>();
  openings.forEach(({ files, weight }, index) => {
    for (const name of new Set(files.flatMap((file) => [...withImports(built, file)]))) {
      if (start.has(name)) continue;
      if (!loads.has(name))
        loads.set(
          name,
          openings.map(() => 0),
        );
      loads.get(name)![index] = weight;
    }
  });

  const groups = new Map<string, Group>();
  const groupOf = new Map<string, Group>();
  loads.forEach((weights, name) => {
    const key = weights.join();
    const group = groups.get(key) ?? { files: [], bytes: 0, imports: new Set(), loads: weights };
    group.files.push(name);
    group.bytes += built[name].bytes;
    groups.set(key, group);
    groupOf.set(name, group);
  });
  for (const group of groups.values()) {
    for (const name of group.files.flatMap((file) => [...withImports(built, file)])) {
      const needed = groupOf.get(name);
      if (needed && needed !== group) group.imports.add(needed);
    }
  }
  return [...groups.values()];
}

/** In bytes. Gives up early if it can't be more than `least`. */
function savingOf(one: Group, other: Group, least: number): number {
  let saving = 0;
  one.loads.forEach((weight, index) => {
    const otherWeight = other.loads[index];
    if (weight && otherWeight) saving += weight * requestBytes;
    else saving -= weight * other.bytes + otherWeight * one.bytes;
  });
  if (saving <= least) return 0;

  for (const needed of new Set([...one.imports, ...other.imports])) {
    if (needed === one || needed === other) continue;
    needed.loads.forEach((weight, index) => {
      if (!weight) saving -= (one.loads[index] || other.loads[index]) * (needed.bytes + requestBytes);
    });
  }
  return saving;
}

/** One needs the other through a third group, which would then need both. */
function isCircular(one: Group, other: Group): boolean {
  return [...one.imports, ...other.imports].some(
    (needed) => needed !== one && needed !== other && (needed.imports.has(one) || needed.imports.has(other)),
  );
}

function merge(groups: Group[], one: Group, other: Group): void {
  groups.splice(groups.indexOf(other), 1);
  one.files.push(...other.files);
  one.bytes += other.bytes;
  other.imports.forEach((needed) => one.imports.add(needed));
  one.imports.delete(one);
  one.imports.delete(other);
  one.loads = one.loads.map((weight, index) => weight || other.loads[index]);
  for (const group of groups) {
    if (group.imports.delete(other)) group.imports.add(one);
    if (group.imports.has(one)) one.imports.forEach((needed) => group.imports.add(needed));
  }
  for (const needed of one.imports) {
    needed.loads = needed.loads.map((weight, index) => weight || one.loads[index]);
  }
}
