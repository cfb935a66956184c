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

/** Every vendor that has a stand-in, by its name in the address. */
export const vendors: Record<string, Vendor> = {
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
