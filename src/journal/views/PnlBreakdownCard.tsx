/*
 * Shows one breakdown from three angles side by side, each list reading its own part of the same
 * object. Nothing is calculated here: the caller aggregates first and supplies the subtitle, which
 * differs between periods.
 */
import { useTranslate } from '#i18n/useTranslate';
import { PnlBreakdownList } from '#journal/charts/PnlBreakdownList';
import { PnlBySourceList } from '#journal/charts/PnlBySourceList';
import { type aggregatePnlBreakdown, NO_SETUP } from '#journal/figures/aggregatePnlBreakdown';
import { entryMethodLabel } from '#journal/figures/entryMethods';
import { Panel } from '#ui/Panel';
import { PanelHead } from '#ui/PanelHead';
import './pnlBreakdownCard.css';

interface PnlBreakdownCardProps {
  /**
   * Derived from the function that makes it, so a changed result there surfaces here as a type
   * error and no second definition has to be kept in step.
   */
  readonly breakdown: ReturnType<typeof aggregatePnlBreakdown>;
  readonly sub: string;
}

/** Results by source, entry method and setup. */
export function PnlBreakdownCard({ breakdown, sub }: PnlBreakdownCardProps) {
  const t = useTranslate();
  // Only the NO_SETUP key is replaced by a translated text. Other keys are names of setups and are
  // shown unchanged.
  const setupName = (setup: string) => (setup === NO_SETUP ? t('journal.card.noSetup') : setup);
  return (
    <Panel span={4} className="pnl-breakdown" aria-label={t('journal.card.pnlBreakdown')}>
      <PanelHead title={t('journal.card.pnlBreakdown')}>
        <span className="cnt ell">{sub}</span>
      </PanelHead>
      <div className="angles">
        <div>
          <h3>{t('journal.card.colSource')}</h3>
          <PnlBySourceList bySource={breakdown.bySource} />
        </div>
        <div>
          <h3>{t('journal.column.source')}</h3>
          <PnlBreakdownList
            data={breakdown.byEntryMethod}
            emptyMsg={t('journal.pnl.emptyClosed')}
            formatKey={entryMethodLabel}
          />
        </div>
        <div>
          <h3>{t('journal.column.setup')}</h3>
          <PnlBreakdownList data={breakdown.bySetup} emptyMsg={t('journal.pnl.emptySetup')} formatKey={setupName} />
        </div>
      </div>
    </Panel>
  );
}
