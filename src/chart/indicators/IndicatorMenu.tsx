/*
 * Shows a toolbar button that opens a popover for one chart. The chart type is read from the
 * slot's settings and written back to them here, while the switches and settings of the indicators
 * are left to IndicatorList. Which indicators are on belongs to the parent and is just passed
 * through.
 */
import { ChartLine } from 'lucide-react';
import { chartSettings, useChartSettings } from '#chart/settings/chartSettings';
import type { ChartSlot } from '#core/stores/replayStore';
import { useTranslate } from '#i18n/useTranslate';
import { Badge } from '#ui/Badge';
import { Icon } from '#ui/Icon';
import { Popover } from '#ui/overlays/Popover';
import { Segmented } from '#ui/Segmented';
import { IndicatorList } from './IndicatorList';
import './indicatorMenu.css';

interface IndicatorMenuProps {
  readonly slot: ChartSlot;
  /** Keys of the indicators that are on. */
  readonly on: ReadonlySet<string>;
  /**
   * Flips the indicator with this key. The menu stores nothing, so the switch and the count change
   * when the parent passes a new `on`.
   */
  readonly onToggle: (key: string) => void;
}

/** Menu for the chart type, the indicators and their settings. */
export function IndicatorMenu({ slot, on, onToggle }: IndicatorMenuProps) {
  const t = useTranslate();
  // Read from the same slot that onChange writes to, or a chosen segment would not become the
  // active one.
  const { type } = useChartSettings(slot);
  // The badge counts indicators, not lines: one that is on with three entries adds 1.
  return (
    <Popover
      title={t('chartCard.indicatorMenuTitle')}
      wide
      trigger={
        <button type="button" className="btn quiet indicator-menu-trigger" title={t('chartCard.indicatorMenuTitle')}>
          <Icon of={ChartLine} />
          <span>{t('chartCard.indicatorMenuTitle')}</span>
          {/* No span, because a narrow toolbar hides those. */}
          <b>
            <Badge count={on.size} />
          </b>
        </button>
      }
    >
      <div className="indicator-menu">
        <h3>{t('chartCard.chartTypeHead')}</h3>
        <Segmented
          label={t('chartCard.chartTypeHead')}
          segments={[
            { value: 'candle', label: 'Candle' },
            { value: 'heikin_ashi', label: 'Heikin Ashi' },
          ]}
          value={type}
          onChange={(next) => chartSettings(slot).setState({ type: next })}
        />
        <h3>{t('chartCard.indicatorMenuTitle')}</h3>
        <IndicatorList slot={slot} on={on} onToggle={onToggle} />
      </div>
    </Popover>
  );
}
