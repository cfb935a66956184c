import { withVendors } from '../with-vendors';
import { solmasa } from './solmasa';

/** Members sign in at Paytronix's own page, also when they are invited to it at the checkout. */
export const solmasaWithOwnSignIn = withVendors(solmasa, {
  key: 'oauth',
  title: "Paytronix's own sign-in page",
  collections: {
    paytronix_configuration: solmasa.collections.paytronix_configuration.map((settings) => ({
      ...settings,
      enable_oauth: true,
      oauth_base_url: '/api/solmasa-oauth/custom/orvanta/vendor/paytronix',
    })),
    main_settings: {
      ...solmasa.collections.main_settings,
      prompt_login_at_checkout: true,
      auto_select_email_opt_in: true,
      hide_email_opt_in: true,
    },
  },
});
