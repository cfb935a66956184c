import { withVendors } from '../with-vendors';
import { solmasa } from './solmasa';

/** The phone app takes no orders itself, but opens the site that Olo hosts for the brand. */
export const solmasaWithHostedSite = withVendors(solmasa, {
  key: 'hosted',
  title: 'ordering hosted by Olo in the phone app',
  collections: {
    olo_configuration: solmasa.collections.olo_configuration.map((settings) => ({
      ...settings,
      wrap_olo_serve: true,
      olo_serve_url: 'ordering.olo.example/api/solmasa-hosted/custom/orvanta/vendor/olo/hosted-site',
    })),
  },
});
