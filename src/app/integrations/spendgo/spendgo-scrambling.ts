/**
 * Spendgo's own wrapping of tokens and answers: Base64, each character combined with one of the device's id,
 * and Base64 again. It hides nothing, since the id is sent along.
 */
export function scramble(text: string, deviceID: string): string {
  return btoa(combine(btoa(text), deviceID));
}

/** Fails if the text isn't scrambled, or was for another device. */
export function unscramble(text: string, deviceID: string): string {
  const bytes = atob(combine(atob(text), deviceID));
  return new TextDecoder().decode(Uint8Array.from(bytes, toCode));
}

function combine(text: string, key: string): string {
  return Array.from(text, (character, index) =>
    String.fromCharCode(toCode(character) ^ key.charCodeAt(index % key.length)),
  ).join('');
}

function toCode(character: string): number {
  return character.charCodeAt(0);
}
