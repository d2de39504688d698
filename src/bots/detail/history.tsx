/*
 * Defines the columns and rows of the trade history for grid and DCA bots. Grid rows are the fills
 * with the bot's leverage added, so that a cell can work out its margin from the row alone. DCA
 * rows merge buys and exits into one list, newest first, while a running total gives the average
 * entry after each buy. That total needs the fills oldest first, and both kinds of rows must carry
 * times cut to the same precision.
 */
import type { ReactNode } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { botPrice } from '#core/format/botPrice';
import { formatDecimals } from '#core/format/decimals';
import { localeTag } from '#core/format/localeTag';
import { formatSignedUsd } from '#core/format/signedUsd';
import { calendarDayKey, getTimeZone, timeOfDay } from '#core/format/timeZone';
import { formatUsd } from '#core/format/usd';
import { dealLeverage } from '#engines/bots/dealLeverage';
import type { BotEvent } from '#records/bots';
import type { DcaFill } from '#records/dcaBots';
import { type TradeSide, toMs, toSeconds } from '#records/units';
import type { Column } from '#ui/Column';
import { Figure } from '#ui/Figure';
import { Side } from '#ui/Side';
import type { DcaPage, GridPage } from './BotPage';
import type { GridFill } from './gridFills';

const head = (id: string) => `botDetail.history.th.${id}`;

/** Time and date, because grids trade for weeks: "16:17 13 May". */
function momentOf(seconds: number): ReactNode {
  const at = new Date(seconds * 1000);
  const day = { day: 'numeric', month: 'short', timeZone: getTimeZone() } as const;
  return (
    <>
      {timeOfDay(at)} <small className="mu">{at.toLocaleDateString(localeTag(), day)}</small>
    </>
  );
}

/**
 * The side of the order sets the look, not the direction of the position: a sell that closes a
 * long is marked as short.
 */
const SideMark = ({ of: side }: { readonly of: TradeSide }) => (
  <Side of={side === 'BUY' ? 'long' : 'short'}>{side}</Side>
);

interface GridRow extends GridFill {
  /**
   * At least 1, because the margin column divides by it.
   */
  readonly leverage: number;
}

export const GRID_COLUMNS: readonly Column<GridRow>[] = [
  { id: 'time', head: head('time'), width: 11, cell: ({ time }) => (time ? momentOf(time) : '—') },
  { id: 'side', head: head('side'), width: 7, cell: ({ side }) => <SideMark of={side} /> },
  { id: 'price', head: head('price'), width: 10, isFigure: true, cell: ({ price }) => botPrice(price) },
  { id: 'qty', head: head('qty'), width: 10, isFigure: true, cell: ({ qty }) => formatDecimals(qty, 4) },
  {
    id: 'notional',
    head: head('notional'),
    width: 10,
    isFigure: true,
    cell: ({ price, qty }) => formatUsd(price * qty),
  },
  {
    id: 'margin',
    head: head('margin'),
    width: 10,
    isFigure: true,
    cell: ({ price, qty, leverage }) => formatUsd((price * qty) / leverage),
  },
  {
    id: 'pnl',
    head: head('pnl'),
    width: 10,
    isFigure: true,
    // Opening fills carry a profit of 0, so 0 is shown as no figure rather than as a result.
    cell: ({ pnl }) => <Figure text={pnl === 0 ? null : formatSignedUsd(pnl)} result={pnl} />,
  },
  { id: 'level', head: head('gridLevel'), width: 6, isFigure: true, cell: ({ level }) => `L${level}` },
];

/**
 * Leverage comes from the bot as it is now, so every row gets the same value, including those of
 * older fills.
 */
export const gridRows = ({ bot, trades }: Pick<GridPage, 'bot' | 'trades'>): readonly GridRow[] =>
  trades.map((trade) => ({ ...trade, leverage: Math.max(1, bot.leverage ?? 1) }));

interface DcaRow {
  readonly key: string;
  /** Unix time in ms, to sort by. */
  readonly at: number;
  readonly day: string;
  readonly side: TradeSide;
  /**
   * 0 if an exit doesn't tell its price; the cell then shows a dash.
   */
  readonly price: number;
  /**
   * Full value in USD, before leverage: 100 at 4× appears as 100 under notional and as 25 under
   * margin.
   */
  readonly amount: number;
  readonly leverage: number;
  /** Average entry of the deal after a buy; null for exits. */
  readonly average: number | null;
  /**
   * Null for buys, and for exits whose profit can't be read.
   */
  readonly pnl: number | null;
  readonly reason: string;
}

export const DCA_COLUMNS: readonly Column<DcaRow>[] = [
  {
    id: 'time',
    head: head('time'),
    width: 12,
    // A time of 0 stands for an unknown one, and the cell stays empty instead of showing 1970.
    cell: ({ at, day }) =>
      at > 0 && (
        <>
          {day} <small className="mu">{timeOfDay(new Date(at))}</small>
        </>
      ),
  },
  { id: 'side', head: head('side'), width: 7, cell: ({ side }) => <SideMark of={side} /> },
  {
    id: 'price',
    head: head('price'),
    width: 10,
    isFigure: true,
    cell: ({ price }) => (price > 0 ? botPrice(price) : '—'),
  },
  {
    id: 'notional',
    head: head('notional'),
    width: 10,
    isFigure: true,
    cell: ({ amount }) => (amount > 0 ? formatUsd(amount, 0) : '—'),
  },
  {
    id: 'margin',
    head: head('margin'),
    width: 10,
    isFigure: true,
    cell: ({ amount, leverage }) => (amount > 0 ? formatUsd(amount / leverage) : '—'),
  },
  {
    id: 'average',
    head: head('avgAfter'),
    width: 10,
    isFigure: true,
    cell: ({ average }) => (average === null ? '—' : botPrice(average)),
  },
  {
    id: 'pnl',
    head: head('pnl'),
    width: 10,
    isFigure: true,
    cell: ({ pnl }) => <Figure text={formatSignedUsd(pnl)} className={(pnl ?? 0) >= 0 ? 'up' : 'dn'} />,
  },
  { id: 'reason', head: head('reason'), width: 14, cell: ({ reason }) => <span className="mu">{reason}</span> },
];

/**
 * Several codes share a text. A code that isn't listed is shown as it is.
 */
const EXIT_REASONS: ReadonlyMap<string, string> = new Map([
  ['tp', 'Take profit'],
  ['take_profit', 'Take profit'],
  ['cycle_timeout', 'Cycle timeout'],
  ['soft_sl', 'Soft stop'],
  ['sl', 'Stop loss'],
  ['manual', 'Manual'],
  ['rcb_max_dd', 'Max DD'],
  ['max_dd', 'Max DD'],
  ['trailing_stop', 'Trailing stop'],
]);

function exitRow({ event_type, ts, detail }: BotEvent, index: number, side: TradeSide): Omit<DcaRow, 'leverage'> {
  const at = (ts ?? 0) * 1000;
  // A closed position without a reason counts as closed by hand. Other events without one get an
  // empty string, which the || below turns into 'Exit'; ?? would let it through.
  const reason = String(detail?.reason ?? (event_type === 'position_closed' ? 'manual' : ''));
  return {
    key: `exit ${index}`,
    at,
    day: at ? calendarDayKey(new Date(at)) : '',
    side,
    price: numberOrNull(detail?.exit_price) ?? 0,
    amount: numberOrNull(detail?.exit_usd) ?? 0,
    average: null,
    pnl: numberOrNull(detail?.pnl_usd),
    reason: EXIT_REASONS.get(reason) ?? (reason || 'Exit'),
  };
}

/** Buys and exits of a DCA bot, newest first. The average price starts over with each deal. */
export function dcaRows({ bot, fills, exits }: Pick<DcaPage, 'bot' | 'fills' | 'exits'>): readonly DcaRow[] {
  const isShort = bot.direction === 'short';
  const leverage = dealLeverage(bot);
  // Must be complete before the buys are mapped, since buyRow searches it for the end of a deal.
  // An exit trades against the position, so it buys back a short.
  const ended = exits.map((event, index) => exitRow(event, index, isShort ? 'BUY' : 'SELL'));
  // Shared by the calls of buyRow: quantity and USD of the current deal, and the time of the
  // previous buy.
  let [bought, spent, last] = [0, 0, 0];
  const buyRow = ({ ts, price, qty, usd_spent }: DcaFill, index: number): Omit<DcaRow, 'leverage'> => {
    // Exits are known to the second only. The buys of that second still belong to the deal that it ended.
    const at = toMs(toSeconds(Date.parse(ts) || 0));
    // An exit between the previous buy and this one starts a new deal. With an exit at second 20
    // and buys at 10, 20 and 30, the buy at 20 still joins the old deal (20 < 20 is false), and
    // the one at 30 starts over (20 >= 20 and 20 < 30).
    if (ended.some((exit) => exit.at >= last && exit.at < at)) [bought, spent] = [0, 0];
    bought += qty;
    spent += usd_spent;
    // Set after the check above, which needs the time of the buy before this one.
    last = at;
    return {
      key: `fill ${index}`,
      at,
      day: calendarDayKey(new Date(ts)),
      side: isShort ? 'SELL' : 'BUY',
      price,
      amount: usd_spent,
      average: bought > 0 ? spent / bought : 0,
      pnl: null,
      reason: 'Executed',
    };
  };
  // Mapping comes before reversing, because the totals grow from old to new. The sort is stable,
  // so within one second exits stay above buys and later buys above earlier ones.
  return [...ended, ...fills.map(buyRow).reverse()]
    .sort((a, b) => b.at - a.at)
    .map((row): DcaRow => ({ ...row, leverage }));
}
