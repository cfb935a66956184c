import { withVendors } from '../with-vendors';
import { solmasa } from './solmasa';
import { solmasaWithPunchh } from './with-punchh';

/** Guests can join Punchh, but nobody signs in, so all order as guests. */
export const solmasaWithNewMembers = withVendors(solmasa, {
  key: 'joining',
  title: 'Punchh for new members only',
  vendorSetup: {
    user_provider: 'punchh',
    loyalty_provider: 'none',
    messaging_provider: 'none',
    gift_card_purchase_provider: 'none',
    gift_card_provider: 'olo',
  },
  collections: {
    paytronix_configuration: [],
    punchh_configuration: solmasaWithPunchh.collections.punchh_configuration,
    main_settings: {
      ...solmasa.collections.main_settings,
      auto_select_email_opt_in: true,
      // Punchh gets no more than the name and the e-mail address.
      custom_user_fields: null,
      // Only members can host one.
      show_group_order: false,
    },
  },
});
