/** "1/2027" is "01/27". Also while it is being typed: the year loses its "20" once another digit follows. */
export function shortenExpiration(text: string): string {
  return text.replace(/^\D*(\d)(?=\D)/, '0$1').replace(/^(\D*\d\d\D*)20(?=\d)/, '$1');
}
