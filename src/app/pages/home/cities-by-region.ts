import { Location } from '@app/records/location';
import { countryName, stateName } from './region-names';

interface Country {
  name: string;
  states: { name: string; cities: string[] }[];
}

/** The cities with restaurants, in the order of the alphabet. The United States come first. */
export function citiesByRegion(locations: Location[]): Country[] {
  const countries = new Map<string, Map<string, Set<string>>>();
  for (const { address } of locations) {
    const { country, state, city } = address;
    const states = entryOf(countries, country ?? '', () => new Map<string, Set<string>>());
    entryOf(states, state ?? '', () => new Set<string>()).add(city ?? '');
  }
  const sorted = [...countries]
    .map(([country, states]) => ({
      name: countryName(country),
      states: [...states]
        .map(([state, cities]) => ({ name: stateName(state), cities: [...cities].sort() }))
        .sort(byName),
    }))
    .sort(byName);
  const isHome = ({ name }: Country) => name === 'United States';
  return [...sorted.filter(isHome), ...sorted.filter((country) => !isHome(country))];
}

function entryOf<T>(map: Map<string, T>, key: string, create: () => T): T {
  const entry = map.get(key) ?? create();
  map.set(key, entry);
  return entry;
}

/** Compares like `sort()` does, whatever the guest's language. */
function byName(one: { name: string }, other: { name: string }): number {
  return one.name < other.name ? -1 : one.name > other.name ? 1 : 0;
}
