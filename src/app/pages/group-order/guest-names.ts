import { remembered } from '@app/core/storage/remembered';

// Guests of a group have numbers, as in "Ben #12", so that those with the same name can be told apart.

/** What the last guest typed who joined this group on this device. */
export function lastTypedName(groupID: string): string {
  const [last = ''] = namesIn(groupID).slice(-1);
  return last.replace(/ #\d+$/, '');
}

/** A guest who returns gets the same number, and with it their lines. */
export function withNumber(typed: string, groupID: string): string {
  const former = namesIn(groupID).find((name) => name.startsWith(`${typed} #`));
  return former ?? `${typed} #${10 + Math.floor(90 * Math.random())}`;
}

export function rememberGuest(name: string, groupID: string): void {
  const others = namesIn(groupID).filter((former) => former !== name);
  remembered.namesInGroup.set({ groupID, names: [...others, name] });
}

function namesIn(groupID: string): string[] {
  const kept = remembered.namesInGroup.get();
  return kept?.groupID === groupID ? kept.names : [];
}
