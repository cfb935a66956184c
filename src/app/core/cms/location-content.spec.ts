/*
 * Runs one restaurant, number 7, through withLocationContent with different brand contents. Each
 * row names the case, the brand's contents and the fields expected in the result.
 */
import { Branding } from '@app/records/cms/branding';
import { ContentLocation } from '@app/records/cms/content-location';
import { Location } from '@app/records/location';
import { withLocationContent } from './location-content';

const picture = (full_url: string) => ({ data: { full_url } });
const branding = { location_pin_icon: picture('pin'), main_logo: picture('logo') } as Branding;
const location = { locationID: '7', pickupInstructions: 'At the counter.' } as Location;
/**
 * Its menu_id is the locationID above, so this is the restaurant's own content. The next one
 * belongs to number 8 and matters only because it has a logo.
 */
const plain = { menu_id: '7', location_slug: 'riverside' } as ContentLocation;
const concept = { menu_id: '8', concept_logo: picture('concept') } as ContentLocation;

describe('withLocationContent', () => {
  it.each<[string, ContentLocation[], Partial<Location>]>([
    ['a location that the brand doesn’t know', [], { ...location, mapIconURL: 'pin' }],
    [
      'one without texts and look of its own',
      [plain],
      { slugURL: 'riverside', mapIconURL: 'pin', pickupInstructions: 'At the counter.' },
    ],
    [
      'one with its own',
      [{ ...plain, concept_map_pin: picture('own pin'), pickup_instructions: 'On the shelf.' }],
      { mapIconURL: 'own pin', pickupInstructions: 'On the shelf.' },
    ],
    ['no logo where no location has one', [plain], { conceptLogoURL: undefined }],
    ['the brand’s logo beside others’', [plain, concept], { conceptLogoURL: 'logo' }],
    [
      'colours only as a pair',
      [{ ...plain, concept_primary_color: '#111111' }],
      { conceptPrimaryColor: undefined },
    ],
  ])('%s', (_case, contents, expected) => {
    // toMatchObject fails if an expected key is missing, even if its value is undefined. These
    // defaults supply the keys, and whatever the function sets overrides them.
    const unset = { conceptLogoURL: undefined, conceptPrimaryColor: undefined };
    expect({ ...unset, ...withLocationContent(location, contents, branding) }).toMatchObject(expected);
  });
});
