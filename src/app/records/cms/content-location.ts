import { FileRecord } from './file-record';

/** The brand's content for a vendor's restaurant. */
export interface ContentLocation {
  status: 'published' | 'draft';
  /** The ordering vendor's restaurant id. */
  menu_id: string;
  location_name: string;
  location_slug: string | null;
  location_address: string | null;
  location_address_line_2: string | null;
  latitude: string | null;
  longitude: string | null;
  location_image: FileRecord | null;
  seo_description: string | null;
  is_hidden: boolean;
  /** Its menu is shown to guests who haven't chosen a restaurant. */
  is_static_menu: boolean;
  external_link: string | null;
  catering_link: string | null;

  /** Colours and pictures of a restaurant that has a look of its own. */
  concept_primary_color: string | null;
  concept_secondary_color: string | null;
  concept_map_pin: FileRecord | null;
  concept_logo: FileRecord | null;

  pickup_instructions: string | null;
  curbside_instructions: string | null;
  delivery_instructions: string | null;
  dispatch_instructions: string | null;
  tableside_instructions: string | null;
  drivethru_instructions: string | null;
}
