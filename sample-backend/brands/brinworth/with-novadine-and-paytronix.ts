import { solmasa } from '../solmasa/solmasa';
import { withVendors } from '../with-vendors';
import { brinworthWithNovadine } from './with-novadine';

/**
 * NovaDine's members have their passwords at Paytronix, which also sends the links for new ones. The brand has not
 * chosen any look but that of its navbar.
 */
export const brinworthWithNovadineAndPaytronix = withVendors(brinworthWithNovadine, {
  key: 'paytronix',
  title: 'passwords of Paytronix',
  collections: {
    theme_colors: [],
    novadine_config: [{ provider: 'Paytronix' }],
    paytronix_configuration: solmasa.collections.paytronix_configuration.map((settings) => ({
      ...settings,
      show_tier_progress: false,
    })),
  },
});
