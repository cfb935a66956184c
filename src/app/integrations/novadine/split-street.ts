/** "12 Main St" has the number "12". */
export function splitStreet(street: string): { number: string; name: string } {
  const [number] = street.split(' ');
  return { number, name: street.replace(`${number} `, '') };
}
