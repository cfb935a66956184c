import type { Brand } from '../brand';
import { brinworth } from './brinworth/brinworth';
import { solmasa } from './solmasa/solmasa';

export const brands: Brand[] = [brinworth, solmasa];
