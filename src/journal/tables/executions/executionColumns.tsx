/*
 * Defines the table columns for bot executions, where a row stands for one closing or for several
 * together. The cells only format what a `BotExecution` already holds; action and outcome are
 * worded differently for a single closing and for a group. `columnsWith` builds the set twice, and
 * the two differ only in how the time is written, so a list of column ids fits both.
 */
import { formatDecimals } from '#core/format/decimals';
import { formatPrice } from '#core/format/prices';
import { formatQuantity } from '#core/format/quantities';
import { formatSignedUsd } from '#core/format/signedUsd';
import { MISSING } from '#core/format/writeNumber';
import { translate } from '#i18n/catalogue';
import { closingTimeText } from '#journal/figures/botUnits';
import { formatTradePercent } from '#journal/figures/resultTexts';
import type { Column } from '#ui/Column';
import { Figure } from '#ui/Figure';
import type { BotExecution } from './BotExecution';
import { botDirection, botHold, botKind, botStatus, unitAction } from './botTexts';

/**
 * A single closing gives its own reason, a group only its size. Groups of any kind but 'grid' get
 * the DCA wording.
 */
function action({ bot, units }: BotExecution): string {
  const [unit, ...others] = units;
  if (unit && others.length === 0) return unitAction(unit);
  return translate(bot.kind === 'grid' ? 'journal.bots.gridAggAction' : 'journal.bots.dcaAggAction', {
    count: units.length,
  });
}

/**
 * A group reads like 3W/1L, where results of 0 are in neither number. A single closing with a
 * result of 0 is neither a win nor a loss.
 */
function outcome({ units, wins, losses, pnl }: BotExecution): string {
  if (units.length > 1) return `${wins}W/${losses}L`;
  if (pnl === 0) return MISSING;
  return translate(pnl > 0 ? 'journal.bots.outcomeWin' : 'journal.bots.outcomeLoss');
}

type Cell = Column<BotExecution>['cell'];

/**
 * The id also picks the heading, so a new column needs a text below 'journal.column.'.
 */
const text = (id: string, width: number, cell: Cell): Column<BotExecution> => ({
  id,
  head: `journal.column.${id}`,
  width,
  cell,
});
const figure = (id: string, width: number, cell: Cell) => ({
  ...text(id, width, cell),
  isFigure: true,
});

/**
 * The percentage and the outcome pass `pnl` as their result, so they are judged by the same amount
 * as the profit itself, even when the percentage is null.
 */
const columnsWith = (writeTime: (execution: BotExecution) => string): readonly Column<BotExecution>[] => [
  {
    ...text('time', 11, (execution) => <span className="n">{writeTime(execution)}</span>),
    // Sorts by the raw time, because the written one lacks the year or the whole date and would
    // mix up closings from different years.
    sortBy: ({ ts }) => Number(ts),
    sortTitles: { ascending: 'journal.log.sortOldest', descending: 'journal.log.sortNewest' },
  },
  text('pair', 11, ({ bot }) => <span className="m">{bot.pair || MISSING}</span>),
  text('bot', 6, ({ bot }) => botKind(bot)),
  text('dir', 9, ({ bot }) => botDirection(bot)),
  text('exchange', 9, ({ bot }) => bot.exchange?.toUpperCase() || MISSING),
  text('action', 18, action),
  figure('entry', 10, ({ entry }) => formatPrice(entry)),
  figure('exit', 10, ({ exit }) => formatPrice(exit)),
  figure('qty', 10, ({ qty }) => formatQuantity(qty, 4)),
  figure('pnl', 10, ({ pnl }) => <Figure text={formatSignedUsd(pnl)} result={pnl} className="b" />),
  figure('pnlpct', 8, ({ pnl, pnlPct }) => <Figure text={formatTradePercent(pnlPct)} result={pnl} />),
  text('outcome', 8, (execution) => <Figure text={outcome(execution)} result={execution.pnl} />),
  text('status', 10, ({ bot }) => botStatus(bot).toUpperCase()),
  figure('age', 9, ({ bot }) => botHold(bot)),
  figure('fee', 9, ({ fee }) => formatDecimals(fee, 4)),
  figure('funding', 9, ({ funding }) => formatDecimals(funding, 4)),
];

/**
 * Relies on `closingTimeText` starting with a date such as YYYY-MM-DD and one separator. Cutting 5
 * characters removes the year and its dash; cutting 11, as below, removes the date and the
 * separator.
 */
export const EXECUTION_COLUMNS = columnsWith(({ ts }) => closingTimeText(ts).slice(5));
/** For closings of one day: the time is shown without its date. */
export const DAY_COLUMNS = columnsWith(({ ts }) => closingTimeText(ts).slice(11));
