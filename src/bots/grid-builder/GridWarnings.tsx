import { formatDecimals } from '#core/format/decimals';
import { exchangeDisplayName } from '#core/format/exchangeNames';
import type { GridPlan } from '#engines/bots/gridPlan';
import { useTranslate } from '#i18n/useTranslate';
import { Note } from '#ui/Note';
import { SharedPosition } from './SharedPosition';

interface GridWarningsProps {
  readonly plan: GridPlan;
  /** Whether the service has just refused the bot. Its answer then says what is missing. */
  readonly wasRefused: boolean;
}

/** Warnings about a new bot that don't disable its button. */
export function GridWarnings({ plan, wasRefused }: GridWarningsProps) {
  const { exchange, pair, free, capLock, isShort, smallestOrder, profit } = plan;
  const t = useTranslate();
  const needed = { free: formatDecimals(free), need: formatDecimals(capLock) };
  const smallest = { amount: formatDecimals(smallestOrder), exchange: exchangeDisplayName(exchange) };
  return (
    <>
      <SharedPosition exchange={exchange} symbol={pair} />
      {isShort && !wasRefused && <Note tone="warn">{t('gridBuilder.marginPreflightWarn', needed)}</Note>}
      {smallestOrder !== null && <Note tone="warn">{t('gridBuilder.belowMinUneven', smallest)}</Note>}
      {profit?.isTooTight && <Note tone="warn">{t('gridBuilder.tooTightWarn')}</Note>}
    </>
  );
}
