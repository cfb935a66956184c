export type Mode = 'kiosk' | 'tableside' | 'mobile' | 'desktop';

/** The query of the opened address, up to a second question mark, which careless links append as in "?a=1?utm=2". */
export function openedQuery(): URLSearchParams {
  return new URLSearchParams(location.search.split('?')[1]);
}

/** The mode that the visit so far and the opened address ask for; null leaves it to the window's width. */
export function settledMode(stored: Mode | null, query: URLSearchParams): Mode | null {
  const asked = query.get('mode');
  if (stored && asked === stored) {
    return stored;
  }
  if (stored && !asked) {
    return stored === 'mobile' || stored === 'desktop' ? null : stored;
  }

  // Once a visit has a mode, only an address that says where the guest is changes it.
  const has = (name: string) => !!query.get(name);
  if (asked === 'tableside' && (!stored || (has('location') && has('tablenumber')))) {
    return asked;
  }
  if (asked === 'kiosk' && (!stored || has('location') || has('kiosknumber'))) {
    return asked;
  }
  return null;
}
