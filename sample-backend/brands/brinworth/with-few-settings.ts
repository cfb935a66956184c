import { withVendors } from '../with-vendors';
import { brinworth } from './brinworth';
import { picture } from './picture';

const { main_settings, theme_colors, promotional_content, brochure_content, ingredients } =
  brinworth.collections;

/** The brand has no texts of its own, left the navbar and the tabs as they are, and chose few colours. */
export const brinworthWithFewSettings = withVendors(brinworth, {
  key: 'plain',
  title: 'few settings',
  collections: {
    text_fields: [],
    navbar_settings: [],
    mobile_app_settings: [],
    contact_form: [],
    ingredients: ingredients.filter(({ name }) => name !== 'Apple Slaw'),
    // No loyalty program takes the codes on receipts, though.
    main_settings: {
      ...main_settings,
      menu_layout: null,
      enable_qr_scanner: true,
      // A drawing that doesn't say how large it is.
      powered_by_logo: picture('hearth'),
      loyalty_sections: main_settings.loyalty_sections!.map((section) => ({
        ...section,
        section_title: null,
      })),
    },
    theme_colors: [{ ...theme_colors[0], light_color: null, dark_color: null, default_menu_display: null }],
    promotional_content: {
      ...promotional_content,
      announcement_bar_color: null,
      announcement_bar_text_color: null,
      popup_active: true,
      popup_image: picture('promotion'),
    },
    brochure_content: [{ ...brochure_content[0], cta_text: 'Where we are', cta_link: ' #kitchens' }],
    recaptcha_configuration: { enabled: true, site_key: 'brinworth' },
  },
});
