/*
 * Shows the notional with its number of grids, and adds notes when the capital limits the grid.
 * The checks at the top decide which notes appear, so that they don't repeat or contradict each
 * other. BelowLeast words the warning about the exchange's minimum, and the line under it explains
 * a reduced count or names the capital for the smallest grid.
 */
import { memo } from 'react';
import { formatDecimals, formatDetailNumber } from '#core/format/decimals';
import { exchangeDisplayName } from '#core/format/exchangeNames';
import { formatUsd } from '#core/format/usd';
import type { GridPlan } from '#engines/bots/gridPlan';
import { LEAST_GRIDS, type LeastLevel } from '#engines/bots/gridSizing';
import { useTranslate } from '#i18n/useTranslate';
import { Tag } from '#ui/Tag';

interface SizeNotesProps {
  readonly notional: number;
  readonly count: number;
  readonly sizing: GridPlan['sizing'];
  readonly exchange: string;
  readonly symbol: string;
  /** Number of grids that the preset suggests. */
  readonly wanted: number | null;
  /**
   * Null when no automatic count is available; the badge and both notes about the count are then
   * left out.
   */
  readonly automaticCount: number | null;
  readonly isCountAutomatic: boolean;
}

/** Size of the grid for this capital, with a warning if its levels are too small for the exchange. */
export const SizeNotes = memo(function SizeNotes(props: SizeNotesProps) {
  const { notional, count, sizing, symbol, wanted, automaticCount, isCountAutomatic } = props;
  const t = useTranslate();
  // Applies only while the count is automatic: with 20 wanted and 12 possible the note appears,
  // but not if the user chose 12.
  const isReduced = isCountAutomatic && automaticCount !== null && wanted !== null && automaticCount < wanted;
  // Even the smallest allowed grid is too much for the capital. This hides the note about the
  // reduced count and passes null as `needed`, so just one required amount is named.
  const isTooPoor = automaticCount !== null && automaticCount < LEAST_GRIDS && sizing.capitalForFewest !== null;
  return (
    <>
      {sizing.isBelowLeast && sizing.least && (
        <p className="sm wn" role="status">
          <BelowLeast {...props} least={sizing.least} needed={isTooPoor ? null : sizing.capitalNeeded} />
        </p>
      )}
      <p className="some">
        <span className="n">
          {formatUsd(notional, 0)} = <b>{count}</b> {t('gridBuilder.gridUnit')}
        </span>
        {isReduced && !isTooPoor && (
          <span className="mu">{t('gridBuilder.presetReduced', { preset: wanted, actual: count })}</span>
        )}
        {isTooPoor && (
          <span className="dn">
            {t('gridBuilder.minCapitalFor', { amount: formatDecimals(sizing.capitalForFewest, 0), pair: symbol })}
          </span>
        )}
        {isCountAutomatic && automaticCount !== null && <Tag>{t('gridBuilder.autoBadge')}</Tag>}
      </p>
    </>
  );
});

/**
 * The four picked props arrive through the spread of SizeNotes' own props.
 */
interface BelowLeastProps extends Pick<SizeNotesProps, 'sizing' | 'exchange' | 'symbol' | 'count'> {
  readonly least: LeastLevel;
  /** Capital that would be enough; null if another note names it. */
  readonly needed: number | null;
}

/**
 * Builds one sentence from optional parts. An exchange may have a minimum notional, a minimum
 * quantity or both, so each part brings its own leading space and the full stop follows after
 * them. The hint about the needed capital comes last, if there is an amount to name.
 */
function BelowLeast({ sizing, exchange, symbol, count, least, needed }: BelowLeastProps) {
  const { perLevel, topQuantity } = sizing;
  const t = useTranslate();
  return (
    <>
      {t('gridBuilder.belowMinAlloc', { exchange: exchangeDisplayName(exchange), pair: symbol })}{' '}
      {t('gridBuilder.perLevelAmount', { amount: formatDecimals(perLevel) })}
      {least.minNotional !== null &&
        ` ${t('gridBuilder.belowMinNotional', { amount: formatDecimals(least.minNotional) })}`}
      {least.minQuantity > 0 &&
        ` ${t('gridBuilder.belowMinQuantity', { qty: formatDecimals(topQuantity, 6), least: formatDetailNumber(least.minQuantity, 6) })}`}
      . {needed !== null && t('gridBuilder.belowMinAllocHint', { amount: formatUsd(needed, 0), count })}
    </>
  );
}
