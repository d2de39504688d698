import { formatDecimals } from '#core/format/decimals';
import { type Figure, MISSING, showFigure, writeNumber } from '#core/format/writeNumber';

/** Result of a trade, with a hyphen for losses: "+3.00%", "-2.50%" */
export const formatTradePercent = (percent: Figure): string =>
  showFigure(percent, (number) => `${number >= 0 ? '+' : ''}${formatDecimals(number)}%`);

/** "1 : 2.00" */
export const formatRiskReward = (ratio: Figure): string =>
  showFigure(ratio, (number) => (number > 0 ? `1 : ${formatDecimals(number)}` : MISSING));

/** Result in multiples of the planned risk: "+1.50R", "−0.25R" */
export const formatR = (multiple: Figure): string =>
  showFigure(multiple, (number) => `${number >= 0 ? '+' : '−'}${formatDecimals(Math.abs(number))}R`);

/** Result for a small cell: "+$3.1", "−$13" */
export const formatCompactPnl = (pnl: Figure): string =>
  showFigure(pnl, (number) => {
    if (number === 0) return '$0';
    const size = Math.abs(number);
    return `${number > 0 ? '+' : '−'}$${writeNumber(size, size < 10 ? 1 : 0)}`;
  });

/** Share of wins among decided trades: "67%" */
export function formatWinRate({ wins, losses }: { readonly wins: number; readonly losses: number }): string {
  const decided = wins + losses;
  return decided > 0 ? `${formatDecimals((wins / decided) * 100, 0)}%` : MISSING;
}
