/*
 * Lists the base order and each averaging order of a deal with its distance and margin, and then
 * the capital for all of them. The list is made from the `full` ladder, so it also shows orders
 * that the capital lock doesn't pay for. The `funded` ladder serves only the remark that says how
 * many do fit.
 */
import { memo } from 'react';
import { forDirection } from '#core/data/bots/forDirection';
import { formatDecimals } from '#core/format/decimals';
import type { DcaLadder } from '#engines/bots/buildDcaLadder';
import type { DcaInterval } from '#engines/bots/DcaChoices';
import { useTranslate } from '#i18n/useTranslate';
import type { Direction } from '#records/units';
import { KeyValue } from '#ui/KeyValue';
import { PanelHead } from '#ui/PanelHead';
import { INTERVAL_LABELS } from './intervalLabels';

interface PlannedBuysProps {
  readonly amount: number;
  readonly interval: DcaInterval;
  readonly direction: Direction;
  readonly hasFilters: boolean;
  readonly full: DcaLadder | null;
  readonly funded: DcaLadder | null;
  /**
   * Appears only in the remark on a ladder that was cut by the cap.
   */
  readonly capLock: number;
}

const whole = (figure: number) => formatDecimals(figure, 0);

/** All orders of a deal, in the order in which they fill. */
export const PlannedBuys = memo(function PlannedBuys(props: PlannedBuysProps) {
  const { amount, interval, direction, hasFilters, full, funded, capLock } = props;
  const t = useTranslate();
  const worded = (key: string) => t(forDirection(`dcaBuilder.${key}`, { direction }));
  // Empty without a ladder. The chip then counts 1 for the base order, and the total is left out;
  // 4 rows give a count of 5.
  const rows = full?.rows ?? [];
  // In lower case, because it continues the label of the base order.
  const pace = t(INTERVAL_LABELS[interval]).toLowerCase();
  // The sign comes from the direction, as a short averages above its entry and a long below.
  // Margins under 10 keep one decimal, so that 2.5 isn't rounded to a whole dollar, while 12.5 is.
  return (
    <section>
      <PanelHead
        title={worded('previewLadderCount')}
        end={<span className="mu sm n">{t('dcaBuilder.soCountChip', { count: rows.length + 1 })}</span>}
      />
      <dl>
        <KeyValue
          label={`${t('dcaBuilder.previewBaseOrderLabel')} ${pace}${hasFilters ? `, ${worded('previewBuyIfFilter')}` : ''}`}
        >
          ${amount}
        </KeyValue>
        {rows.map(({ idx, devPct, margin }) => (
          <KeyValue key={idx} label={`Avg ${idx}`}>
            {direction === 'short' ? '+' : '−'}
            {formatDecimals(Number(devPct), 1)}% · ${formatDecimals(margin, margin < 10 ? 1 : 0)}
          </KeyValue>
        ))}
        {full && rows.length > 0 && (
          <KeyValue strong label={t('dcaBuilder.maxCapitalLabel')}>
            ${whole(full.modalMax)}
          </KeyValue>
        )}
      </dl>
      {funded?.capTruncated && (
        <p className="remark wn">
          {t('dcaBuilder.soRailCapTruncated', {
            cap: whole(capLock),
            funded: whole(funded.modalMax),
            fit: funded.rows.length,
            req: rows.length,
          })}
        </p>
      )}
      {hasFilters && <p className="remark mu">{t('dcaBuilder.previewRealSkipNote')}</p>}
    </section>
  );
});
