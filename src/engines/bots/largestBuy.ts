import { roundDecimal } from '#base/roundDecimal';
import type { DcaBot } from './DcaBot';

type Buying = Pick<DcaBot, 'amountPerBuy' | 'buySizeMode' | 'dynamicMultiplier'>;

/** Margin of a buy at a good price, where a bot may buy more than usual. */
export const largestBuy = ({ amountPerBuy, buySizeMode, dynamicMultiplier }: Buying): number =>
  roundDecimal(amountPerBuy * (buySizeMode === 'dynamic' ? (dynamicMultiplier ?? 1) : 1), 8);
