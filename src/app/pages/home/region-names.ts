import { usStates } from '@app/core/utility/us-states';

const countries: Record<string, string> = { US: 'United States', CA: 'Canada' };

const states: Record<string, string> = {
  ...Object.fromEntries(usStates.map(({ code, name }) => [code, name])),
  DC: 'District of Columbia',

  AB: 'Alberta',
  BC: 'British Columbia',
  MB: 'Manitoba',
  NS: 'Nova Scotia',
  ON: 'Ontario',
  QC: 'Quebec',
  SK: 'Saskatchewan',
};

/** Vendors write the codes in capital or small letters. Unknown ones stay as they are. */
export function countryName(code: string): string {
  return countries[code.toUpperCase()] ?? code;
}

export function stateName(code: string): string {
  return states[code.toUpperCase()] ?? code;
}
