/*
 * Turns the records of three address sources into the one result that the app works with. Picked
 * and geocoded places are first read by `readAddressComponents()`, while Nominatim's fields are
 * used directly. The sources differ in what replaces a missing street or city, so a change to one
 * fallback doesn't carry over to the others.
 */
import { PickedPlace } from '@app/core/platform/maps.service';
import { AddressSearchResult } from '@app/records/address-search-result';
import { readAddressComponents } from './address-components';
import { FoundPlace } from './address-search-provider';
import { GoogleGeocodingPlace } from './google-geocoding-provider';
import { NominatimPlace } from './nominatim-provider';

/**
 * `street` needs both a number and a road. Without them the typed text counts up to its first
 * comma: "Main St, Springfield" gives "Main St".
 */
export function fromPickedPlace(place: PickedPlace, typedText: string): AddressSearchResult {
  const { street, locality, politicalArea, state, postalCode } = readAddressComponents(place);
  const position = place.geometry?.location;
  return {
    formattedAddress: place.formatted_address ?? null,
    addressComponents: {
      address1: street ?? typedText.split(',')[0],
      address2: null,
      city: locality ?? politicalArea,
      state,
      zipCode: closeUp(postalCode),
      latitude: position?.lat() ?? null,
      longitude: position?.lng() ?? null,
    },
  };
}

/**
 * There is no typed text to fall back on, so a road alone will do, and the city stays null without
 * a locality.
 */
export function fromGeocodedPlace(place: GoogleGeocodingPlace): AddressSearchResult {
  const { street, road, locality, state, postalCode } = readAddressComponents(place);
  return {
    formattedAddress: place.formatted_address,
    addressComponents: {
      address1: street ?? road,
      address2: null,
      city: locality,
      state,
      zipCode: closeUp(postalCode),
      latitude: place.geometry.location.lat,
      longitude: place.geometry.location.lng,
    },
  };
}

/**
 * The cast isn't checked at runtime, so `raw` must come from a Nominatim provider.
 */
export function fromNominatimPlace({ latitude, longitude, label, raw }: FoundPlace): AddressSearchResult {
  const { address = {} } = raw as NominatimPlace;
  const { house_number, road, city, town, village, municipality, county, state, postcode } = address;
  return {
    formattedAddress: label,
    addressComponents: {
      address1: house_number && road ? `${house_number} ${road}` : null,
      address2: null,
      city: city ?? town ?? village ?? municipality ?? county ?? null,
      state: state ?? null,
      zipCode: closeUp(postcode ?? null),
      latitude,
      longitude,
    },
  };
}

/** Removes the space inside Canadian postal codes. */
function closeUp(postalCode: string | null): string | null {
  // A text pattern replaces only its first match: "A1B 2C3 D" becomes "A1B2C3 D".
  return postalCode && postalCode.replace(' ', '');
}
