/*
 * Turns a DCA plan into the text rows of its ladder table. The full ladder supplies every
 * averaging order, while the funded one only tells how many of them the capital covers. The risk
 * data adds where the deal ends early, which splits the funded orders into reachable and
 * unreachable ones. Rows come out in display order: take profit, first buy, then the averaging
 * orders, with an exit row put in where the deal ends.
 */
import { forDirection } from '#core/data/bots/forDirection';
import { formatDecimals } from '#core/format/decimals';
import { formatAdaptive } from '#core/format/prices';
import type { DcaPlan } from '#engines/bots/dcaPlan';
import { priceShare } from '#engines/bots/priceShare';
import type { TextValues } from '#i18n/catalogue';

/** Row of the ladder's table, as text. */
export interface LadderRow {
  readonly key: string;
  readonly level: string;
  readonly distance: string;
  readonly price: string;
  readonly margin: string;
  readonly marginCum: string;
  readonly exposure: string;
  readonly exposureCum: string;
  readonly note: string;
  readonly kind: 'target' | 'buy' | 'locked' | 'unreachable' | 'exit';
}

export type Laddered = Pick<DcaPlan, 'full' | 'funded' | 'risk' | 'price' | 'direction' | 'effLev' | 'takeProfit'>;

/**
 * Blank cells for rows that fill only some columns. It is spread first, so the fields a row does
 * set replace the blanks.
 */
const NOTHING = { distance: '', price: '', margin: '', marginCum: '', exposure: '', exposureCum: '', note: '' };

/** Four decimals would show the cheapest coins as 0. */
export const priceText = (price: number) => (price < 0.01 ? formatAdaptive(price) : formatDecimals(price, 4));

/**
 * Take profit, first buy and all averaging orders, also those that the capital lock doesn't pay for or that the deal
 * never reaches.
 */
export function ladderRows(
  { full, funded, risk, price, direction, effLev, takeProfit }: Laddered,
  t: (key: string, values?: TextValues) => string,
): readonly LadderRow[] {
  if (!full || !funded) return [];
  // Losses lie above the first buy for a short and below it for a long, so the signs swap.
  const [against, towards] = direction === 'short' ? ['+', '−'] : ['−', '+'];
  // Positive percentages lead to the losing side, which is why the take profit is passed in
  // negated. Without a price the cell stays empty.
  const at = (devPct: number) => (price === null ? '' : priceText(price * priceShare(devPct, direction)));
  const amounts = (margin: number, cum: number) => ({
    margin: `$${formatDecimals(margin, 0)}`,
    marginCum: `$${formatDecimals(cum, 0)}`,
    exposure: `$${formatDecimals(margin * effLev, 0)}`,
    exposureCum: `$${formatDecimals(cum * effLev, 0)}`,
  });
  const { earlyEnd } = risk;
  const target = Number(takeProfit);
  const rows: LadderRow[] = [];
  if (price !== null && target > 0) {
    const distance = `${towards}${formatDecimals(target, 1)}%`;
    rows.push({ ...NOTHING, key: 'tp', kind: 'target', level: 'TP', distance, price: at(-target) });
  }
  if (price !== null) {
    const base = amounts(funded.base, funded.base);
    const level = t('dcaBuilder.previewBase');
    rows.push({ ...NOTHING, ...base, key: 'base', kind: 'buy', level, distance: '0%', price: at(0) });
  }
  // With 5 orders, 4 of them funded, and an early end after 2 fills, orders 1 and 2 are "buy", 3
  // and 4 "unreachable", and 5 "locked". If the end has a price, the exit row goes in just before
  // order 3.
  for (const { idx, devPct, margin, cum } of full.rows) {
    const isFunded = idx <= funded.rows.length;
    const isReachable = !earlyEnd || idx <= earlyEnd.fills;
    const end = earlyEnd && idx === earlyEnd.fills + 1 ? earlyEnd : null;
    if (end?.price) {
      const note = end.sells ? t(forDirection('dcaBuilder.soLiqRowNote', { direction })) : '';
      const level = { stopLoss: 'SL', drawdown: 'Max DD', liquidation: t('dcaBuilder.soLiqRowTag') }[end.by];
      rows.push({ ...NOTHING, key: 'exit', kind: 'exit', level, price: formatAdaptive(end.price), note });
    }
    const isFirstLocked = idx === funded.rows.length + 1;
    // Explains the missed orders only if no exit row does so already.
    const isFirstUnreachable = isFunded && end && !end.price;
    rows.push({
      key: `avg${idx}`,
      kind: isFunded ? (isReachable ? 'buy' : 'unreachable') : 'locked',
      level: `Avg ${idx}`,
      distance: `${against}${formatDecimals(Number(devPct), 1)}%`,
      price: at(Number(devPct)),
      ...amounts(margin, cum),
      note: isFirstLocked ? t('dcaBuilder.soRowLocked') : isFirstUnreachable ? t('dcaBuilder.soRowUnreachable') : '',
    });
  }
  return rows;
}
