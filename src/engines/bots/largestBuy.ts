import type { DcaBot } from './DcaBot';

/** Margin of a buy at a good price, where a bot may buy more than usual. */
export const largestBuy = ({
  amountPerBuy,
  buySizeMode,
  dynamicMultiplier,
}: Pick<DcaBot, 'amountPerBuy' | 'buySizeMode' | 'dynamicMultiplier'>): number =>
  amountPerBuy * (buySizeMode === 'dynamic' ? (dynamicMultiplier ?? 1) : 1);
