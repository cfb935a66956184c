/**
 * "1/5/1990" is "01/05/1990", also while it is being typed. So is "1990-01-05", as browsers and vendors write
 * it.
 */
export function fullDate(text: string): string {
  return text.replace(/^\D*(\d{4})\D+(\d\d?)\D+(\d\d?)(\D.*)?$/, '$2/$3/$1').replace(/\b\d(?=\D)/g, '0$&');
}
