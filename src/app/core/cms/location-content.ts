/*
 * Merges what the brand's CMS says about a restaurant into the vendor's record of it, always into
 * a copy or, without content, leaving the record as it is. Both exported functions find the
 * content by the vendor's id; the full merge builds on the one for lists and adds links,
 * visibility, pin, texts and logo.
 */
import { Branding } from '@app/records/cms/branding';
import { ContentLocation } from '@app/records/cms/content-location';
import { Location } from '@app/records/location';
import { filled } from './content-search';

/** Adds the brand's slug, look and texts to a vendor's restaurant. */
export function withLocationContent(
  location: Location,
  contents: ContentLocation[],
  branding: Branding,
): Location {
  const brandPin = branding.location_pin_icon?.data.full_url;
  const content = contentOf(location, contents);
  if (!content) {
    return { ...location, ...filled({ mapIconURL: brandPin }) };
  }

  // Only brands with several concepts show logos at their restaurants.
  const hasConcepts = contents.some(({ concept_logo }) => concept_logo);
  // Later spreads win. The texts pass through filled, so one that the brand hasn't written leaves
  // the vendor's in place, while the links and isHidden are taken over even if unset.
  return {
    ...withLocationSlug(location, contents),
    externalLink: content.external_link,
    cateringLink: content.catering_link,
    isHidden: content.is_hidden,
    mapIconURL: content.concept_map_pin?.data.full_url ?? brandPin ?? null,
    ...filled({
      pickupInstructions: content.pickup_instructions,
      curbsideInstructions: content.curbside_instructions,
      deliveryInstructions: content.delivery_instructions,
      dispatchInstructions: content.dispatch_instructions,
      tablesideInstructions: content.tableside_instructions,
      driveThruInstructions: content.drivethru_instructions,
    }),
    ...(hasConcepts && { conceptLogoURL: (content.concept_logo ?? branding.main_logo)?.data.full_url }),
  };
}

/** Adds only the slug and the colours, which is all that a list needs. */
export function withLocationSlug(location: Location, contents: ContentLocation[]): Location {
  const content = contentOf(location, contents);
  if (!content) return location;

  // One colour alone is ignored, and the location keeps the colours it came with.
  const { concept_primary_color: primary, concept_secondary_color: secondary } = content;
  return {
    ...location,
    slugURL: content.location_slug ?? '',
    ...(primary && secondary && { conceptPrimaryColor: primary, conceptSecondaryColor: secondary }),
  };
}

function contentOf({ locationID }: Location, contents: ContentLocation[]): ContentLocation | undefined {
  // A strict comparison of the ids; if two entries share one, the first counts.
  return contents.find(({ menu_id }) => menu_id === locationID);
}
