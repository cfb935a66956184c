/** Reads the code in a coupon link: Base64 of its characters, each XORed with a digit of the key. */
export function base64DecodeXOR(text: string, key: number): string {
  const digits = String(key);
  // In an address, a plus is read as a space.
  const scrambled = atob(text.replaceAll(' ', '+'));
  return Array.from(scrambled, (char, index) =>
    String.fromCharCode(char.charCodeAt(0) ^ digits.charCodeAt(index % digits.length)),
  ).join('');
}
