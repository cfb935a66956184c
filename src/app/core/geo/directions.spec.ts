import { Address } from '@app/records/location';
import { directionsTo } from './directions';

// Each run of blanks becomes one plus, so a plus within the address must be encoded as %2B.
it.each([
  ['418  Tannery St', '418+Tannery+St'],
  ['5 Main/Mill #2 + (Yard)', '5+Main%2FMill+%232+%2B+%28Yard%29'],
])('leads to %s', (address1, street) => {
  const address = { address1, state: 'OH', zipCode: '43215' } as Address;
  expect(directionsTo(address)).toBe(`https://www.google.com/maps/dir/Current+Location/${street}+OH+43215`);
});
