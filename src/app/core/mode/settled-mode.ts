export type Mode = 'kiosk' | 'tableside' | 'mobile' | 'desktop';

/**
 * The query of the opened address. It ends at a second question mark, which careless links append, as in
 * "?a=1?utm=2".
 */
export function openedQuery(): URLSearchParams {
  return new URLSearchParams(location.search.split('?')[1]);
}

/** The mode given by the visit so far and the opened address. If null, the window's width decides. */
export function settledMode(stored: Mode | null, query: URLSearchParams): Mode | null {
  const asked = query.get('mode');
  if (stored && asked === stored) {
    return stored;
  }
  if (stored && !asked) {
    return stored === 'mobile' || stored === 'desktop' ? null : stored;
  }

  // Once a visit has a mode, an address changes it only if it also names the table or kiosk.
  const has = (name: string) => !!query.get(name);
  if (asked === 'tableside' && (!stored || (has('location') && has('tablenumber')))) {
    return asked;
  }
  if (asked === 'kiosk' && (!stored || has('location') || has('kiosknumber'))) {
    return asked;
  }
  return null;
}
