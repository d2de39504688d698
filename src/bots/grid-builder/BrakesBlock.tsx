/*
 * Sums up the circuit breaker of a planned bot as read-only rows: the drawdown limit with its
 * action, the daily loss limit and the locked capital. The texts are derived from the breaker
 * values on each render, and nothing here changes them.
 */
import { memo } from 'react';
import { formatUsdInFull } from '#core/format/usd';
import { type BreakerValues, brakesOff } from '#engines/bots/BreakerValues';
import { translateCode } from '#i18n/catalogue';
import { useTranslate } from '#i18n/useTranslate';
import { InfoBadge } from '#ui/InfoBadge';
import { KeyValue } from '#ui/KeyValue';
import { ReviewBlock } from './ReviewBlock';

interface BrakesBlockProps {
  readonly brakes: BreakerValues;
  readonly capLock: number;
}

export const BrakesBlock = memo(function BrakesBlock({ brakes, capLock }: BrakesBlockProps) {
  // `dailyLossMode` decides which of the two daily limits counts: `dailyLossPct` for `pct`,
  // otherwise the dollar amount in `dailyLoss`.
  const { maxDD, maxDDAction, dailyLossMode, dailyLoss, dailyLossPct } = brakes;
  const t = useTranslate();
  // Builds the middle of a translation key from the action code: `off` becomes `Off`, which gives
  // `breaker.actionOffLabel`. A new action needs a key of that form.
  const named = `${maxDDAction.charAt(0).toUpperCase()}${maxDDAction.slice(1)}`;
  // Worked out even if the daily limit is off. The row below asks `brakesOff` first and then shows
  // the "off" text instead.
  const daily =
    dailyLossMode === 'pct'
      ? t('gridBuilder.confirmDailyPct', { pct: Number(dailyLossPct) })
      : formatUsdInFull(dailyLoss);
  const action = translateCode(`breaker.action${named}Label`, maxDDAction);
  return (
    <ReviewBlock title={t('gridBuilder.confirmCircuitBreaker')}>
      <KeyValue label={t('confirmDanger.fieldMaxDd')}>
        {t('gridBuilder.confirmMaxDdAction', { pct: Number(maxDD), action })}
      </KeyValue>
      <KeyValue label={t('gridBuilder.confirmDailyLossLimit')}>
        {brakesOff(brakes).dailyOff ? t('breaker.mati') : daily}
      </KeyValue>
      <KeyValue
        label={
          <>
            {t('confirmDanger.fieldCapitalLock')}{' '}
            <InfoBadge about={t('confirmDanger.fieldCapitalLock')} text={t('gridBuilder.confirmCapitalLockInfo')} />
          </>
        }
      >
        {formatUsdInFull(capLock)}
      </KeyValue>
    </ReviewBlock>
  );
});
