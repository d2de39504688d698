import { isPositive } from '#base/isPositive';
import { numberOrNull } from '#base/numberOrNull';
import { roundDecimal } from '#base/roundDecimal';
import type { PaperHistoryItem } from '#records/dcaBots';
import type { BuySizes } from './paperCloneOf';
import { paperSettings } from './paperSettings';

interface ScaledSizes {
  /** Real balance divided by the paper balance; null if one of them is unknown. */
  readonly ratio: number | null;
  readonly onPaper: BuySizes;
  readonly scaled: BuySizes;
  readonly isBelowLeast: boolean;
  /** Scaled sizes, raised to the exchange's minimum where they are smaller. */
  readonly raised: BuySizes;
}

/** Order sizes of a paper bot, scaled to the user's real balance. */
export function scalePaperSizes(item: PaperHistoryItem, balance: number | null, least: number | null): ScaledSizes {
  const settings = paperSettings(item);
  const onPaper = { perBuy: settings.perBuy, averaging: settings.number('so_size_usd') };
  const start = numberOrNull(item.start_equity);
  const ratio = isPositive(balance) && isPositive(start) ? balance / start : null;
  const scale = (size: number | null) => (size === null || ratio === null ? null : roundDecimal(size * ratio, 2));
  const scaled = { perBuy: scale(onPaper.perBuy), averaging: scale(onPaper.averaging) };
  const isBelow = (size: number | null) => least !== null && size !== null && size < least;
  const raise = (size: number | null) => (isBelow(size) ? least : size);
  return {
    ratio,
    onPaper,
    scaled,
    isBelowLeast: isBelow(scaled.perBuy) || isBelow(scaled.averaging),
    raised: { perBuy: raise(scaled.perBuy), averaging: raise(scaled.averaging) },
  };
}
