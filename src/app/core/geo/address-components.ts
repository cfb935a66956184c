interface Place {
  address_components?: { types: string[]; long_name: string }[];
}

/** Reads the parts of an address from the maps vendor's record. Parts that the place lacks are null. */
export function readAddressComponents({ address_components = [] }: Place) {
  const find = (...types: string[]): string | null =>
    address_components.find((component) => component.types.some((type) => types.includes(type)))?.long_name ??
    null;

  const houseNumber = find('street_number');
  const road = find('route');
  return {
    road,
    apartment: find('subpremise'),
    street: houseNumber && road && `${houseNumber} ${road}`,
    locality: find('locality'),
    politicalArea: find('political'),
    state: find('administrative_area_level_1', 'country'),
    postalCode: find('postal_code'),
  };
}
