import type { Brand } from '../brand';
import { brinworth } from './brinworth/brinworth';
import { solmasa } from './solmasa/solmasa';
import { solmasaWithPersonica } from './solmasa/with-personica';
import { solmasaWithPunchh } from './solmasa/with-punchh';
import { solmasaWithSpendgo } from './solmasa/with-spendgo';

export const brands: Brand[] = [brinworth, solmasa];

/** The site of each brand, and the sites that show the same brands with other vendors. */
export const sites: Brand[] = [...brands, solmasaWithPunchh, solmasaWithPersonica, solmasaWithSpendgo];
