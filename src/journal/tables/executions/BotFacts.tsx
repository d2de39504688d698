/*
 * Renders the section about the bot itself that the detail views of single and of several closings
 * share. The caller's own entries go between the status and the lifetime result.
 */
import type { ReactNode } from 'react';
import { ResultFigure } from '#blocks/prices/ResultFigure';
import { MISSING } from '#core/format/writeNumber';
import { useTranslate } from '#i18n/useTranslate';
import type { JournalBot } from '#records/journal';
import { KeyValue } from '#ui/KeyValue';
import { botKind, botStatus } from './botTexts';
import { Facts } from './Facts';

interface BotFactsProps {
  readonly of: JournalBot;
  /** More `KeyValue`s */
  readonly children: ReactNode;
}

/** Describes a bot, and its result since it was created. */
export function BotFacts({ of: bot, children }: BotFactsProps) {
  const t = useTranslate();
  // A lifetime result of 0 is shown, as only null hides it, whereas buys are hidden at 0. Pair and
  // exchange fall back to `MISSING` when empty as well as when absent.
  const { pair, exchange, lifetime_pnl, window } = bot;
  return (
    <Facts title={t('journal.column.bot')}>
      <KeyValue label={t('journal.bots.detailKind')}>{botKind(bot)}</KeyValue>
      <KeyValue label={t('journal.column.pair')}>
        {pair || MISSING} · {exchange?.toUpperCase() || MISSING}
      </KeyValue>
      <KeyValue label={t('journal.column.status')}>{botStatus(bot)}</KeyValue>
      {children}
      {lifetime_pnl !== null && (
        <KeyValue label={t('journal.bots.detailLifetime')}>
          <ResultFigure amount={lifetime_pnl} />
        </KeyValue>
      )}
      {window.buy_fills > 0 && <KeyValue label={t('journal.bots.detailBuys')}>{window.buy_fills}</KeyValue>}
    </Facts>
  );
}
