/*
 * Builds the exit lines that positions, orders and previews share. `pricedLine` drops a stop or
 * liquidation without a positive price.
 */
import { positiveOrNull } from '#base/positiveOrNull';
import type { ChartPalette } from '#charting/ChartPalette';
import type { PriceLine } from '#charting/PriceLines';
import { pricedLine } from './pricedLine';

interface Exits {
  readonly sl: unknown;
  readonly tps: readonly unknown[];
  readonly liq?: unknown;
}

/** Lines for the exits of a trade: stop loss, take profits, liquidation. */
export function exitLines(
  key: string,
  { sl, tps, liq }: Exits,
  { bull, bear, liq: liqColor }: ChartPalette,
  dash: PriceLine['dash'] = 'dashed',
): readonly PriceLine[] {
  // Filtered before numbering, so that a gap takes no number: 100, null, 110 become TP1 and TP2. A
  // single target is plain TP, with the key ending `:tp0` that `previewLines` looks up.
  const targets = tps.filter((price) => positiveOrNull(price) !== null);
  return [
    ...pricedLine(`${key}:sl`, sl, { color: bear, dash, title: 'SL' }),
    ...targets.flatMap((price, index) => {
      const title = targets.length === 1 ? 'TP' : `TP${index + 1}`;
      return pricedLine(`${key}:tp${index}`, price, { color: bull, dash, title });
    }),
    ...pricedLine(`${key}:liq`, liq, { color: liqColor, dash, title: 'Liq' }),
  ];
}
