/*
 * Shows several closings of one bot: facts about the bot, totals, and a table with a row for each
 * closing. The totals come ready-made from the `BotExecution`. For the table, `executionOf` wraps
 * each unit into an execution of its own, so that the columns made for executions can be used for
 * single closings too.
 */
import { ResultFigure } from '#blocks/prices/ResultFigure';
import { formatDecimals } from '#core/format/decimals';
import { formatQuantity } from '#core/format/quantities';
import { useTranslate } from '#i18n/useTranslate';
import { ColumnTable } from '#ui/ColumnTable';
import { KeyValue } from '#ui/KeyValue';
import { type BotExecution, executionOf } from './BotExecution';
import { BotFacts } from './BotFacts';
import { botDirection, botHold } from './botTexts';
import { EXECUTION_COLUMNS } from './executionColumns';
import { Facts } from './Facts';
import './executionDetail.css';

/**
 * Ids from `EXECUTION_COLUMNS`. Columns that describe the bot, such as pair and status, are left
 * out: they would repeat the same value in each row, and `BotFacts` gives them above.
 */
const SHOWN = ['time', 'action', 'entry', 'exit', 'qty', 'fee', 'funding', 'pnl'];
/**
 * Stands in for a request, since the units are already at hand: it is never loading or failed, and
 * fetching again does nothing.
 */
const KNOWN = { isError: false, isFetching: false, refetch: () => {} };

/** Details of a bot's closings: totals, and a row for each. */
export function BotAggregateDetail({ of: execution }: { readonly of: BotExecution }) {
  const t = useTranslate();
  // `fee` and `funding` are null when no unit states them, and their entries are then left out; a
  // known sum of 0 is still shown. Closings with a result of exactly 0 are neither wins nor
  // losses, so four closings may read 2W/1L.
  const { bot, units, wins, losses, pnl, qty, fee, funding } = execution;
  const isGrid = bot.kind === 'grid';
  const title = t(isGrid ? 'journal.bots.aggListTitle' : 'journal.bots.aggListTitleDca');
  return (
    <div className="execution-detail">
      <BotFacts of={bot}>
        <KeyValue label="DIR">{botDirection(bot)}</KeyValue>
        <KeyValue label={t('journal.column.age')}>{botHold(bot)}</KeyValue>
      </BotFacts>
      <Facts title={t('journal.bots.detailWindow')}>
        <KeyValue label={t(isGrid ? 'journal.bots.aggCloses' : 'journal.bots.aggCycles')}>{units.length}</KeyValue>
        <KeyValue label="W/L">
          {wins}W/{losses}L
        </KeyValue>
        <KeyValue strong label={t('journal.column.pnl')}>
          <ResultFigure amount={pnl} />
        </KeyValue>
        <KeyValue label={t('journal.column.qty')}>{formatQuantity(qty, 4)}</KeyValue>
        {fee !== null && <KeyValue label={t('journal.column.fee')}>{formatDecimals(fee, 4)}</KeyValue>}
        {funding !== null && <KeyValue label={t('journal.column.funding')}>{formatDecimals(funding, 4)}</KeyValue>}
      </Facts>
      <section className="units">
        <h3>{title}</h3>
        <ColumnTable
          label={title}
          columns={EXECUTION_COLUMNS}
          shown={SHOWN}
          items={units.map((unit) => executionOf(bot, [unit]))}
          keyOf={({ units: [unit] }) => `${unit?.ts} ${unit?.level} ${unit?.price} ${unit?.pnl}`}
          sorted={{ id: 'time', isDescending: true }}
          request={KNOWN}
          loading=""
          failed=""
        />
      </section>
    </div>
  );
}
