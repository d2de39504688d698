/*
 * Defines the columns of the trade log: their ids, widths, sorting and how each draws its cell.
 * The cells are written against the plain trade, and tradeLogColumns adapts them at the end to the
 * dated entries that the table holds, deriving each heading from the column's id. A figure that is
 * missing or doesn't apply becomes a muted dash, often with a tooltip that gives the reason. The
 * ids are exported separately, so that a choice of columns can be checked against them.
 */
import { Check, X } from 'lucide-react';
import type { ReactNode } from 'react';
import { openPair } from '#blocks/screens/openPair';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { tradeDirection } from '#blocks/trades/tradeDirection';
import { formatDecimals } from '#core/format/decimals';
import { formatDurationMinutes } from '#core/format/durations';
import { formatPrice } from '#core/format/prices';
import { formatQuantity } from '#core/format/quantities';
import { formatSignedUsd } from '#core/format/signedUsd';
import { type Figure as Amount, MISSING } from '#core/format/writeNumber';
import { translate } from '#i18n/catalogue';
import { closeReasonLabel } from '#journal/figures/closeReasons';
import type { DatedTrade } from '#journal/figures/DatedTrade';
import { entryMethodLabel } from '#journal/figures/entryMethods';
import { formatR, formatTradePercent } from '#journal/figures/resultTexts';
import type { JournalTrade } from '#records/journal';
import type { Column } from '#ui/Column';
import { Figure } from '#ui/Figure';
import { Icon } from '#ui/Icon';
import { Tag } from '#ui/Tag';
import { TradeTime } from './TradeTime';

const quiet = (text: string, title?: string) => (
  <span className="mu" title={title}>
    {text}
  </span>
);
/**
 * Zero counts as a gain, so a trade that broke even gets the class 'up'.
 */
const gain = (amount: number) => (amount >= 0 ? 'up' : 'dn');

/** Bots have no planned stop loss, so figures that depend on one don't apply to their trades. */
const isBots = ({ entry_method }: JournalTrade) => entry_method === 'grid' || entry_method === 'dca';

/**
 * The outcome is checked before the result, so an open trade shows the word for open even if it
 * already has a pnl.
 */
function result({ outcome, pnl }: JournalTrade): ReactNode {
  if (outcome === 'open') return quiet(translate('journal.log.open'));
  return <Figure text={formatSignedUsd(pnl)} className={`b ${gain(pnl)}`} />;
}

/**
 * Only 'win' and 'loss' get a mark. Any other outcome becomes a dash with the raw outcome as its
 * tooltip.
 */
function outcomeMark({ outcome }: JournalTrade): ReactNode {
  if (outcome !== 'win' && outcome !== 'loss') return quiet(MISSING, outcome);
  const isWin = outcome === 'win';
  return (
    <span className={isWin ? 'up' : 'dn'} title={outcome}>
      <span className="vh">{isWin ? '✓' : '✗'}</span>
      <Icon of={isWin ? Check : X} size="s" />
    </span>
  );
}

/** Figure that depends on the planned stop loss, or a dash whose tooltip says why it is missing. */
function planned(trade: JournalTrade, figure: Amount, write: (figure: Amount) => ReactNode, why: 'risk' | 'rrnet') {
  // Bots are checked first, so their trades show the dash even when a figure is present. The
  // tooltip's key is built from why: 'risk' gives journal.log.riskAutoTip here and
  // journal.log.riskMissingTip below.
  if (isBots(trade)) return quiet(MISSING, translate(`journal.log.${why}AutoTip`));
  // Folds undefined into null, so both count as missing, while a figure of 0 is still written.
  return (figure ?? null) === null ? quiet(MISSING, translate(`journal.log.${why}MissingTip`)) : write(figure);
}

/**
 * The cell takes the trade first, since few columns need the entry around it. The heading is left
 * out because it follows from the id.
 */
type TradeColumn = Omit<Column<DatedTrade>, 'head' | 'cell'> & {
  cell(trade: JournalTrade, entry: DatedTrade): ReactNode;
};

const text = (id: string, width: number, cell: TradeColumn['cell']): TradeColumn => ({ id, width, cell });
/**
 * Like text, but flags the column as a figure for the table.
 */
const figure = (id: string, width: number, cell: TradeColumn['cell']): TradeColumn => ({
  id,
  width,
  isFigure: true,
  cell,
});

/** Default columns, in their order. */
const usual = (onNav?: NavigateTab): readonly TradeColumn[] => [
  {
    id: 'time',
    width: 11,
    // Sorts by the wall clock of the closing time. A trade without one yields null, not an
    // invented time.
    sortBy: ({ closed }) => closed?.wallClock ?? null,
    sortTitles: { ascending: 'journal.log.sortOldest', descending: 'journal.log.sortNewest' },
    // The one cell that draws from the whole entry, because the trade alone lacks the dated times.
    cell: (_, entry) => <TradeTime of={entry} />,
  },
  text('pair', 8, ({ pair, base }) => (
    <button
      type="button"
      className="pair-link reach"
      title={translate('journal.log.pairTitle', { pair })}
      onClick={() => openPair({ symbol: pair }, onNav)}
    >
      {base}
    </button>
  )),
  text('dir', 5, (trade) => {
    // Taken from tradeDirection, so the class, the tooltip and the word all follow one answer.
    // Whatever is not 'long' is shown as SELL.
    const isLong = tradeDirection(trade) === 'long';
    return (
      <span
        className={`side ${isLong ? 'up' : 'dn'}`}
        title={translate(isLong ? 'journal.log.dirLong' : 'journal.log.dirShort')}
      >
        {isLong ? 'BUY' : 'SELL'}
      </span>
    );
  }),
  text('source', 9, ({ entry_method, source }) => (entry_method ? entryMethodLabel(entry_method) : source || MISSING)),
  text('setup', 14, ({ setup }) => setup || MISSING),
  text('tf', 4, ({ tf }) => tf || MISSING),
  figure('entry', 9, ({ entry }) => formatPrice(entry)),
  figure('exit', 9, ({ exit }) => formatPrice(exit)),
  figure('pnl', 10, result),
  figure('r', 7, ({ r_multiple: r }) =>
    (r ?? null) === null ? quiet(MISSING) : <span className={gain(r ?? 0)}>{formatR(r)}</span>,
  ),
  figure('outcome', 5, outcomeMark),
];

/**
 * Columns outside the default choice. The quantity passes 3 to formatQuantity below one unit and 2
 * from there on: 0.5 is formatted with 3, and exactly 1 with 2.
 */
const OPTIONAL: readonly TradeColumn[] = [
  figure('pnlpct', 8, ({ pnl_pct }) => formatTradePercent(pnl_pct)),
  figure('rr', 5, ({ rr }) => formatDecimals(rr)),
  figure('riskpct', 6, (trade) =>
    planned(trade, trade.risk_pct_equity, (percent) => `${formatDecimals(percent)}%`, 'risk'),
  ),
  figure('rrnet', 6, (trade) =>
    planned(
      trade,
      trade.rr_net,
      (ratio) => <span title={translate('journal.log.rrnetTip')}>{formatDecimals(ratio)}</span>,
      'rrnet',
    ),
  ),
  figure('qty', 13, ({ qty, base }) => `${formatQuantity(qty, qty < 1 ? 3 : 2)} ${base}`),
  figure('sl', 9, ({ sl }) => formatPrice(sl)),
  text('closereason', 18, ({ close_reason, be_moved }) => (
    <>
      <span title={close_reason || undefined}>{closeReasonLabel(close_reason)}</span>{' '}
      {be_moved && (
        <span title={translate('journal.log.beTip')}>
          <Tag>BE</Tag>
        </span>
      )}
    </>
  )),
  figure('holdtime', 8, ({ duration_min }) => formatDurationMinutes(duration_min)),
];

/** All columns of the trade log, default and optional ones. */
export const tradeLogColumns = (onNav?: NavigateTab): readonly Column<DatedTrade>[] =>
  [...usual(onNav), ...OPTIONAL].map(({ cell, ...column }) => ({
    ...column,
    head: `journal.column.${column.id}`,
    // Spreads one entry into the two arguments that the cells above expect.
    cell: (entry) => cell(entry.trade, entry),
  }));

/**
 * Only the ids are read here, so the columns can be built without onNav. Their order is the
 * default order of the log.
 */
export const USUAL_COLUMNS = usual().map(({ id }) => id);
/**
 * Ids must be unique across both lists, since they also name the headings.
 */
export const ALL_COLUMNS = [...USUAL_COLUMNS, ...OPTIONAL.map(({ id }) => id)];
