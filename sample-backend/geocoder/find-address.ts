/*
 * Searches the list of places in both directions, from text to address and from position to
 * address. A place is the start of its road, and atHouse moves it east by the house number. Text
 * and addresses go through toWords, so both are compared in the same form.
 */
import { milesBetween } from '../distance';
import { houseWidth, type Place, places } from './places';

export interface Address extends Place {
  houseNumber?: string;
}

export const countryNames = { us: 'United States', ca: 'Canada' };

interface Position {
  latitude: number;
  longitude: number;
}

const abbreviations: Record<string, string> = {
  st: 'street',
  ave: 'avenue',
  rd: 'road',
  ln: 'lane',
  oh: 'ohio',
  tx: 'texas',
};

/**
 * Finds addresses for a typed text, even if it is only the beginning of one: "418 tann", "43215", "columbus".
 */
export function findAddresses(text: string): Address[] {
  const words = toWords(text);
  // A number on its own stays a search word, so "43215" finds a postal code.
  const houseNumber = words.length > 1 && /^\d+$/.test(words[0]) ? words.shift() : undefined;
  if (!words.length) {
    return [];
  }
  // A house number needs a road, so whole towns drop out then.
  return places
    .filter((place) => (place.road || !houseNumber) && words.every((word) => matches(place, word)))
    .map((place) => atHouse(place, houseNumber));
}

/** The position of an address. If the road isn't known, it is that of the postal code. */
export function locate(street: string, city: string, postcode: string): Position | null {
  const [exact] = findAddresses(`${street} ${city}`);
  return exact ?? places.find((place) => place.postcode === postcode) ?? null;
}

export function nearestAddress(position: Position): Address {
  const roads = places.filter(({ road }) => road);
  const distances = roads.map((road) => milesBetween(road, position));
  const nearest = roads[distances.indexOf(Math.min(...distances))];
  // Reverses atHouse: 0.00418 degrees east of the start is house 418. The result is kept between 1
  // and 999.
  const houseNumber = Math.round((position.longitude - nearest.longitude) / houseWidth);
  return atHouse(nearest, String(Math.min(Math.max(houseNumber, 1), 999)));
}

function matches({ road, city, state, postcode, country }: Place, word: string): boolean {
  const address = [road, city, state, postcode, countryNames[country]].join(' ');
  // The beginning of a word is enough, so "main colu" finds Main Street in Columbus.
  return toWords(address).some((each) => each.startsWith(word));
}

function toWords(text: string): string[] {
  return text
    .toLowerCase()
    .split(/[^a-z0-9]+/)
    .filter(Boolean)
    .map((word) => abbreviations[word] ?? word);
}

function atHouse(place: Place, houseNumber?: string): Address {
  return {
    ...place,
    houseNumber,
    longitude: place.longitude + Number(houseNumber ?? 0) * houseWidth,
  };
}
