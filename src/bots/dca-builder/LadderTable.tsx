/*
 * Shows the planned averaging orders of a deal as a table, with notes below it on limits, capital
 * and the average entry. `LadderTable` gets two versions of the ladder, `full` and `funded`, and
 * compares their row counts and their `modalMax` to tell how much of the plan is paid for. The
 * rows come from `ladderRows` as finished texts, and `LadderLine` only places them in cells.
 * Leverage decides on the number of columns, and head and body must agree on it.
 */
import { Ban, Lock } from 'lucide-react';
import { memo } from 'react';
import { forDirection } from '#core/data/bots/forDirection';
import { formatDecimals } from '#core/format/decimals';
import { priceShare } from '#engines/bots/priceShare';
import { useTranslate } from '#i18n/useTranslate';
import { type Drawing, Icon } from '#ui/Icon';
import { InfoBadge } from '#ui/InfoBadge';
import { PanelHead } from '#ui/PanelHead';
import { Table } from '#ui/Table';
import { type Laddered, type LadderRow, ladderRows, priceText } from './ladderRows';
import './ladderTable.css';

/**
 * Endings of the `dcaBuilder.soHead…` translation keys, in the order of the cells in `LadderLine`.
 * The two exposure heads must stay last, because the table cuts the list after four entries when
 * there is no leverage.
 */
const HEADS = ['Dist', 'Price', 'Margin', 'MarginCum', 'Exposure', 'ExposureCum'];

/**
 * Puts the sign into the markup as text beside the icon, so that the row's text also tells its
 * kind.
 */
const Mark = ({ icon, sign }: { readonly icon: Drawing; readonly sign: string }) => (
  <>
    <span className="vh">{sign} </span>
    <Icon of={icon} size="s" />
  </>
);

/**
 * `key` is left out because React keeps it for itself and doesn't pass it on as a prop.
 */
interface LadderLineProps extends Omit<LadderRow, 'key'> {
  readonly hasExposure: boolean;
}

/** Row of the ladder. Memoised, so that it renders only when one of its texts changes. */
const LadderLine = memo(function LadderLine({ kind, level, note, hasExposure, ...figures }: LadderLineProps) {
  const { distance, price, margin, marginCum, exposure, exposureCum } = figures;
  return (
    <tr className={kind}>
      <th scope="row">
        {kind === 'locked' && <Mark icon={Lock} sign="🔒" />}
        {kind === 'unreachable' && <Mark icon={Ban} sign="⊘" />}
        {level}
      </th>
      <td className="r">{distance}</td>
      <td className="r">{price}</td>
      <td className="r">{margin}</td>
      <td className="r">{marginCum}</td>
      {hasExposure && <td className="r">{exposure}</td>}
      {hasExposure && <td className="r">{exposureCum}</td>}
      <td>{note}</td>
    </tr>
  );
});

interface LadderTableProps extends Laddered {
  /** Number of averaging orders that the user asked for. */
  readonly count: number;
}

/** Take profit, buys and exits of a deal when the price runs against the bot. */
export const LadderTable = memo(function LadderTable({ count, ...planned }: LadderTableProps) {
  const { full, funded, price, direction, effLev } = planned;
  const t = useTranslate();
  // Stands below `useTranslate`, since React needs the same hooks in every render. Past this line
  // both ladders exist, which the reads of `rows` and `modalMax` need.
  if (!full || !funded) return null;

  // At 1× the exposure equals the margin, so its two columns would only repeat others.
  const hasExposure = effLev > 1;
  // The note rounds this to one decimal, while the price beside it is worked out from the
  // unrounded value.
  const average = Number(funded.avgDevPct);
  // With 8 full and 5 funded rows the badge gets `fit` 5 and `req` 8; with equal counts it gets
  // one number.
  const isPartly = full.rows.length > funded.rows.length;
  // The limit note is for longs whose ladder was cut short: with a `count` of 10 and 7 full rows
  // it names order 8.
  return (
    <section className="ladder">
      <PanelHead
        title={t('dcaBuilder.soLabel')}
        end={
          <span className="mu sm n">
            {isPartly
              ? t('dcaBuilder.soFundedBadge', { fit: funded.rows.length, req: full.rows.length })
              : t('dcaBuilder.soCountChip', { count: funded.rows.length })}
          </span>
        }
      >
        <InfoBadge about={t('dcaBuilder.soLabel')} text={t(forDirection('dcaBuilder.soNote', planned))} />
      </PanelHead>
      <Table label={t('dcaBuilder.soLabel')}>
        <thead>
          <tr>
            <th>{t('dcaBuilder.soHeadLevel')}</th>
            {HEADS.slice(0, hasExposure ? 6 : 4).map((head) => (
              <th key={head} className="r">
                {t(`dcaBuilder.soHead${head}`)}
              </th>
            ))}
            <th>{t('dcaBuilder.soHeadNote')}</th>
          </tr>
        </thead>
        <tbody>
          {ladderRows(planned, t).map(({ key, ...row }) => (
            <LadderLine key={key} {...row} hasExposure={hasExposure} />
          ))}
        </tbody>
      </Table>
      <p className="notes">
        {direction === 'long' && full.truncated && full.rows.length < count && (
          <span className="wn">{t('dcaBuilder.soDevLimitNote', { next: full.rows.length + 1 })}</span>
        )}
        {full.modalMax > funded.modalMax && (
          <b>
            {t('dcaBuilder.soModalTerbiayai', {
              didanai: formatDecimals(funded.modalMax, 0),
              penuh: formatDecimals(full.modalMax, 0),
            })}
          </b>
        )}
        {funded.base > 0 && (
          <span>
            {t(forDirection('dcaBuilder.soAvgEntry', planned), { dev: formatDecimals(average, 1) })}
            {price !== null && ` (≈ ${priceText(price * priceShare(average, direction))})`}.
          </span>
        )}
        {hasExposure && <span className="mu">{t('dcaBuilder.soExposureHint', { lev: effLev })}</span>}
        {price !== null && <span className="mu">{t('dcaBuilder.previewNote')}</span>}
      </p>
    </section>
  );
});
