/*
 * Shows a single closing in three sections: the bot with the totals of its window, the execution,
 * and the outcome. Grid closings take a path of their own, with one price instead of an average
 * entry and an exit, and with a note below the outcome.
 */
import { ResultFigure } from '#blocks/prices/ResultFigure';
import { formatDecimals } from '#core/format/decimals';
import { formatPrice } from '#core/format/prices';
import { formatQuantity } from '#core/format/quantities';
import { useTranslate } from '#i18n/useTranslate';
import { closingTimeText } from '#journal/figures/botUnits';
import type { BotUnit, JournalBot } from '#records/journal';
import { KeyValue } from '#ui/KeyValue';
import { isGridClose } from './BotExecution';
import { BotFacts } from './BotFacts';
import { unitAction } from './botTexts';
import { Facts } from './Facts';
import './executionDetail.css';

/**
 * Tests for null and undefined, not for truth, so that a fee or funding of 0 still gets its entry.
 * The net result has no such test and is shown in any case.
 */
const isGiven = (figure: number | null | undefined): boolean => figure !== null && figure !== undefined;

interface BotUnitDetailProps {
  readonly bot: JournalBot;
  /**
   * The type of the unit, not the kind of the bot, decides which prices are shown. A unit of a
   * grid bot that is not a 'grid_close' therefore gets an average entry and an exit.
   */
  readonly unit: BotUnit;
}

/** Details of one closing. */
export function BotUnitDetail({ bot, unit }: BotUnitDetailProps) {
  const t = useTranslate();
  // These figures belong to the bot's window, not to this closing. Keep this `pnl` apart from
  // `unit.pnl`, which is the net result in the last section.
  const { count, wins, losses, pnl } = bot.window;
  return (
    <div className="execution-detail">
      <BotFacts of={bot}>
        <KeyValue label={t('journal.bots.detailWindow')}>
          {t('journal.bots.detailWindowVal', { count, wins, losses })} · <ResultFigure amount={pnl} />
        </KeyValue>
      </BotFacts>
      <Facts title={t('journal.bots.detailExec')}>
        <KeyValue label={t('journal.column.action')}>{unitAction(unit)}</KeyValue>
        {isGridClose(unit) ? (
          <KeyValue label={t('journal.bots.detailPrice')}>{formatPrice(unit.price)}</KeyValue>
        ) : (
          <>
            <KeyValue label={t('journal.bots.detailAvgEntry')}>{formatPrice(unit.avg_entry)}</KeyValue>
            <KeyValue label={t('journal.column.exit')}>{formatPrice(unit.price)}</KeyValue>
          </>
        )}
        <KeyValue label={t('journal.column.qty')}>{formatQuantity(unit.qty, 4)}</KeyValue>
        <KeyValue label={t('journal.column.time')}>{closingTimeText(unit.ts)}</KeyValue>
      </Facts>
      <Facts title={t('journal.column.outcome')}>
        <KeyValue strong label={t('journal.bots.detailNet')}>
          <ResultFigure amount={unit.pnl} />
        </KeyValue>
        {isGiven(unit.gross) && (
          <KeyValue label={t('journal.bots.detailGross')}>
            <ResultFigure amount={unit.gross} />
          </KeyValue>
        )}
        {isGiven(unit.fee) && <KeyValue label={t('journal.column.fee')}>{formatDecimals(unit.fee, 4)}</KeyValue>}
        {isGiven(unit.funding) && (
          <KeyValue label={t('journal.column.funding')}>{formatDecimals(unit.funding, 4)}</KeyValue>
        )}
        {isGridClose(unit) && <p className="sm mu">{t('journal.bots.gridDeltaNote')}</p>}
      </Facts>
    </div>
  );
}
