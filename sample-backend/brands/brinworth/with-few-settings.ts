import { withVendors } from '../with-vendors';
import { brinworth } from './brinworth';

const { main_settings, promotional_content, brochure_content } = brinworth.collections;

/** The brand has no texts of its own, left the navbar as it is, and chose no colours for its announcement. */
export const brinworthWithFewSettings = withVendors(brinworth, {
  key: 'plain',
  title: 'few settings',
  without: ['text_fields', 'navbar_settings'],
  collections: {
    // No loyalty program takes the codes on receipts, though.
    main_settings: { ...main_settings, enable_qr_scanner: true },
    promotional_content: {
      ...promotional_content,
      announcement_bar_color: null,
      announcement_bar_text_color: null,
    },
    brochure_content: [{ ...brochure_content[0], cta_text: 'Where we are', cta_link: '#kitchens' }],
    recaptcha_configuration: { enabled: true, site_key: 'brinworth' },
  },
});
