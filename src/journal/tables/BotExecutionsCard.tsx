/*
 * Lists what the bots closed in a period, with chips to filter and rows that open for details. The
 * report is first flattened into pairs of bot and closing, then filtered once per chip, and only
 * the chosen list is grouped back into one row per bot. Filters therefore act on single closings,
 * and a row is built from just those of its bot that passed. The chosen filter and the key of the
 * open row are the only state kept here.
 */
import { useCallback, useMemo, useState } from 'react';
import { ResultFigure } from '#blocks/prices/ResultFigure';
import { journalBotsQuery } from '#core/data/journal';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { translate } from '#i18n/catalogue';
import { useTranslate } from '#i18n/useTranslate';
import type { JournalPeriod } from '#journal/figures/days';
import { useResultBesidePair } from '#journal/trades/useResultBesidePair';
import { PeriodFrame } from '#journal/views/PeriodFrame';
import type { BotUnit, JournalBot } from '#records/journal';
import type { DayText } from '#records/units';
import { Chips } from '#ui/Chips';
import { ColumnTable } from '#ui/ColumnTable';
import { Panel } from '#ui/Panel';
import { PanelHead } from '#ui/PanelHead';
import { BotAggregateDetail } from './executions/BotAggregateDetail';
import { type BotExecution, executionOf } from './executions/BotExecution';
import { BotUnitDetail } from './executions/BotUnitDetail';
import { DAY_COLUMNS, EXECUTION_COLUMNS } from './executions/executionColumns';

interface BotExecutionsCardProps {
  readonly period: JournalPeriod;
  /** Any day of the period. */
  readonly date: DayText;
}

/**
 * Keeps the bot beside each of its closings, since filters look at either of them and grouping
 * needs the bot again.
 */
interface Closing {
  readonly bot: JournalBot;
  readonly unit: BotUnit;
}

/**
 * A closing with a result of exactly 0 is neither a win nor a loss, so these two counts can add up
 * to less than that of 'all'.
 */
const FILTERS = [
  { value: 'all', label: 'journal.log.filterAll', fits: () => true },
  { value: 'grid', label: 'journal.bots.filterGrid', fits: ({ bot }: Closing) => bot.kind === 'grid' },
  { value: 'dca', label: 'journal.bots.filterDca', fits: ({ bot }: Closing) => bot.kind === 'dca' },
  { value: 'win', label: 'journal.log.filterWins', fits: ({ unit }: Closing) => unit.pnl > 0 },
  { value: 'loss', label: 'journal.log.filterLosses', fits: ({ unit }: Closing) => unit.pnl < 0 },
] as const;

type Filter = (typeof FILTERS)[number]['value'];

/** Groups closings by bot. */
function executionsOf(closings: readonly Closing[]): readonly BotExecution[] {
  // Keyed by the bot object itself, not by its id. This works because all closings of a bot carry
  // the same object from the report; copying the bot on the way would split its row. The map also
  // keeps the bots in the order in which they first appear.
  const bots = new Map<JournalBot, BotUnit[]>();
  for (const { bot, unit } of closings) {
    const units = bots.get(bot);
    if (units) units.push(unit);
    else bots.set(bot, [unit]);
  }
  return [...bots].map(([bot, units]) => executionOf(bot, units));
}

/**
 * Built once outside the component, so that the hook gets the same array on each render.
 */
const COLUMN_IDS = EXECUTION_COLUMNS.map(({ id }) => id);

const keyOf = ({ bot }: BotExecution) => bot.bot_id;
const openLabel = ({ bot }: BotExecution) => translate('journal.bots.details', { pair: bot.pair });

function detailOf(execution: BotExecution) {
  // Counts the closings that passed the filter, not all that the bot has: a bot with three
  // closings and one win opens as a single unit under the wins filter.
  const [unit, ...others] = execution.units;
  if (unit && others.length === 0) return <BotUnitDetail bot={execution.bot} unit={unit} />;
  return <BotAggregateDetail of={execution} />;
}

/** Closings of the bots in a period, one row for each bot. */
export function BotExecutionsCard({ period, date }: BotExecutionsCardProps) {
  const t = useTranslate();
  const shownIds = useResultBesidePair(COLUMN_IDS);
  const [filter, setFilter] = useState<Filter>('all');
  const [openKey, setOpenKey] = useState<string | null>(null);
  // Holds a key instead of a row, because rows are built anew when the filter or the report
  // changes. The updater reads the current key itself, so the callback needs no dependencies and
  // stays the same function.
  const toggle = useCallback((row: BotExecution) => setOpenKey((key) => (key === keyOf(row) ? null : keyOf(row))), []);

  const request = useServiceQuery(journalBotsQuery(period, date));
  const report = request.data;
  // A bot without items adds no closings and therefore gets no row.
  const closings = useMemo(
    () => (report?.bots ?? []).flatMap((bot) => bot.items.map((unit): Closing => ({ bot, unit }))),
    [report],
  );
  // All filters run, not just the chosen one, because each chip shows its count. These are counts
  // of closings, so a chip may say 5 above a table with two rows.
  const found = useMemo(
    () => FILTERS.map(({ fits, ...chip }) => ({ ...chip, closings: closings.filter(fits) })),
    [closings],
  );
  const executions = useMemo(
    () => executionsOf(found.find(({ value }) => value === filter)?.closings ?? []),
    [found, filter],
  );
  // Has to stay below the hooks, which React needs in the same order on each render. A filter
  // without matches doesn't end here: the card stays, with an empty table, so the user can choose
  // another chip.
  if (!report || report.bots.length === 0) return null;

  // Notes that don't apply are false or another falsy value and are dropped before joining.
  const notes = [
    t('journal.bots.basis'),
    report.bots.some((bot) => bot.items_truncated) && t('journal.bots.itemsTruncated'),
    report.approx && t('journal.bots.approx'),
  ];
  // The net result in the head comes from the report's totals, so it stays the same when a filter
  // is chosen.
  return (
    <PeriodFrame isLate={request.isPlaceholderData}>
      <Panel span={8}>
        <PanelHead
          title={t('journal.bots.title')}
          end={
            <span className="mu sm">
              {t('journal.kpi.netPnl')} · <ResultFigure amount={report.totals.pnl} className="b" />
            </span>
          }
        >
          <Chips
            label={t('journal.bots.filter')}
            chips={found.map(({ value, label, closings: { length } }) => ({ value, label: t(label), count: length }))}
            value={filter}
            onChange={setFilter}
          />
        </PanelHead>
        <ColumnTable
          label={t('journal.bots.title')}
          columns={period === 'daily' ? DAY_COLUMNS : EXECUTION_COLUMNS}
          shown={shownIds}
          items={executions}
          keyOf={keyOf}
          sorted={{ id: 'time', isDescending: true }}
          request={request}
          loading={t('journal.bots.loading')}
          failed={t('journal.bots.failed')}
          empty={<div className="list-line">{t('journal.bots.emptyFilter')}</div>}
          openLabel={openLabel}
          openKey={openKey}
          onOpen={toggle}
          detail={detailOf}
        />
        <p className="list-line sm">{notes.filter(Boolean).join(' ')}</p>
      </Panel>
    </PeriodFrame>
  );
}
