import type { ProviderKey } from '@app/records/providers/provider-keys';
import { datacap } from './datacap/datacap';
import { flybuy } from './flybuy/flybuy';
import { novadine } from './novadine/novadine';
import { itwercs } from './itwercs/itwercs';
import { olo } from './olo/olo';
import { paytronix } from './paytronix/paytronix';
import { personica } from './personica/personica';
import { punchh } from './punchh/punchh';
import { spendgo } from './spendgo/spendgo';
import { stripe } from './stripe/stripe';
import { tastyIgniter } from './tastyigniter/tastyigniter';
import type { Vendor } from './vendor';

/** They have no addresses of their own at the platform. */
type Unaddressed = 'mock' | 'onesignal' | 'radar' | 'punchh-olo' | 'olo-pay' | 'trancloud';

/** The stand-ins, by their vendors' names in the address. */
export const vendors: Record<Exclude<ProviderKey, Unaddressed>, Vendor> = {
  olo,
  flybuy,
  datacap,
  novadine,
  paytronix,
  personica,
  punchh,
  spendgo,
  stripe,
  itwercs,
  tastyigniter: tastyIgniter,
};
