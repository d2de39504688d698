import { X } from 'lucide-react';
import { useEffect, useState } from 'react';
import type { ChartHost, PaneBox } from '#charting/ChartHost';
import type { IndicatorConfig } from '#engines/indicators/indicatorConfig';
import { INDICATORS } from '#engines/indicators/indicators';
import { useTranslate } from '#i18n/useTranslate';
import { Icon } from '#ui/Icon';
import { indicatorLabel } from './indicatorLabel';

interface IndicatorPaneCloseButtonsProps {
  readonly host: ChartHost;
  readonly on: ReadonlySet<string>;
  readonly config: IndicatorConfig;
  readonly onClose: (key: string) => void;
}

/** Buttons in the corner of each pane below the prices, which turn its indicators off. */
export function IndicatorPaneCloseButtons({ host, on, config, onClose }: IndicatorPaneCloseButtonsProps) {
  const t = useTranslate();
  const [panes, setPanes] = useState<readonly PaneBox[]>([]);
  useEffect(() => host.onPanes(setPanes), [host]);
  return panes
    .filter(({ pane }) => pane > 0)
    .map(({ pane, left, top, width }) => (
      <div key={pane} className="indicator-pane-ends" style={{ top, left, width }}>
        {INDICATORS.filter((indicator) => 'pane' in indicator && indicator.pane === pane && on.has(indicator.key)).map(
          (indicator) => {
            const label = indicatorLabel(indicator, config).replace(' (', '(');
            const title = t('chartCard.indPaneCloseTitle', { label });
            return (
              <button
                key={indicator.key}
                type="button"
                title={title}
                aria-label={title}
                onClick={() => onClose(indicator.key)}
              >
                <Icon of={X} size="s" />
              </button>
            );
          },
        )}
      </div>
    ));
}
