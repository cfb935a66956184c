import { Branding } from '@app/integrations/records/cms/branding';
import { ContentLocation } from '@app/integrations/records/cms/content-location';
import { Location } from '@app/integrations/records/location';

/** A vendor's restaurant with what the brand says of it: its address in the app, its look, its texts. */
export function withContent(location: Location, contents: ContentLocation[], branding: Branding): Location {
  const brandPin = branding.location_pin_icon?.data.full_url;
  const content = contents.find(({ menu_id }) => menu_id === location.locationID);
  if (!content) {
    return { ...location, mapIconURL: brandPin ?? location.mapIconURL };
  }

  const { concept_primary_color: primary, concept_secondary_color: secondary } = content;
  // A brand without concepts shows no logos at its restaurants.
  const hasConcepts = contents.some(({ concept_logo }) => concept_logo);
  return {
    ...location,
    slugURL: content.location_slug ?? '',
    externalLink: content.external_link,
    cateringLink: content.catering_link,
    isHidden: content.is_hidden,
    mapIconURL: content.concept_map_pin?.data.full_url ?? brandPin ?? null,
    pickupInstructions: content.pickup_instructions || location.pickupInstructions,
    curbsideInstructions: content.curbside_instructions || location.curbsideInstructions,
    deliveryInstructions: content.delivery_instructions || location.deliveryInstructions,
    dispatchInstructions: content.dispatch_instructions || location.dispatchInstructions,
    tablesideInstructions: content.tableside_instructions || location.tablesideInstructions,
    driveThruInstructions: content.drivethru_instructions || location.driveThruInstructions,
    ...(primary && secondary && { conceptPrimaryColor: primary, conceptSecondaryColor: secondary }),
    ...(hasConcepts && { conceptLogoURL: (content.concept_logo ?? branding.main_logo)?.data.full_url }),
  };
}
