/*
 * Gathers the sample brands and their vendor variants into two lists of the same type. Each entry
 * is a complete Brand that its own module has built, so nothing is put together here. A variant
 * that is imported but not added to the second list isn't part of it.
 */
import type { Brand } from '../brand';
import { brinworth } from './brinworth/brinworth';
import { brinworthWithFewSettings } from './brinworth/with-few-settings';
import { brinworthWithItwercs } from './brinworth/with-itwercs';
import { brinworthWithNovadine } from './brinworth/with-novadine';
import { brinworthWithNovadineAndPaytronix } from './brinworth/with-novadine-and-paytronix';
import { brinworthWithRadar } from './brinworth/with-radar';
import { brinworthWithTastyIgniter } from './brinworth/with-tastyigniter';
import { solmasa } from './solmasa/solmasa';
import { solmasaWithDeliveryOnly } from './solmasa/with-delivery-only';
import { solmasaWithHostedSite } from './solmasa/with-hosted-site';
import { solmasaWithOwnSignIn } from './solmasa/with-own-sign-in';
import { solmasaWithPersonica } from './solmasa/with-personica';
import { solmasaWithNewMembers } from './solmasa/with-new-members';
import { solmasaWithPunchh } from './solmasa/with-punchh';
import { solmasaWithSpendgo } from './solmasa/with-spendgo';

/**
 * Holds one entry per brand, in its basic form. The list of sites spreads this one, so a brand
 * added here gets its site as well, and naming it there again would list it twice.
 */
export const brands: Brand[] = [brinworth, solmasa];

/** The site of each brand, and the sites that show the same brands with other vendors. */
export const sites: Brand[] = [
  ...brands,
  solmasaWithPunchh,
  solmasaWithNewMembers,
  solmasaWithPersonica,
  solmasaWithSpendgo,
  solmasaWithHostedSite,
  solmasaWithOwnSignIn,
  solmasaWithDeliveryOnly,
  brinworthWithFewSettings,
  brinworthWithItwercs,
  brinworthWithNovadine,
  brinworthWithNovadineAndPaytronix,
  brinworthWithRadar,
  brinworthWithTastyIgniter,
];
