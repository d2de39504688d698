/*
 * Renders the one-line summary of a bot's setup, leaving out the amount if it is not above zero
 * and the filter mark if there is no filter, each together with its separator, so that no stray
 * dots remain.
 */
import { exchangeDisplayName } from '#core/format/exchangeNames';
import { formatUsd } from '#core/format/usd';
import { dcaScheduleLabel } from '#engines/bots/dcaScheduleLabel';
import { useTranslate } from '#i18n/useTranslate';
import { Dot } from '#ui/Dot';
import type { DealBot } from './DealBot';

/** Exchange, schedule, amount and filter: "Bybit · daily · $20 · ● filter ON". */
export function DealDetail({ bot }: { readonly bot: DealBot }) {
  const t = useTranslate();
  return (
    <>
      {exchangeDisplayName(bot.exchange)} · {dcaScheduleLabel(bot)}
      {bot.amountPerBuy > 0 && ` · ${formatUsd(bot.amountPerBuy, 0)}`}
      {bot.hasFilter && (
        <>
          {' · '}
          <span className="upq">
            <Dot tone="bull" /> {t('dcaList.row.filterOn')}
          </span>
        </>
      )}
    </>
  );
}
