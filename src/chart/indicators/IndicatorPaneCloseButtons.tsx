/*
 * Lays a box over each pane below the prices. The host reports the panes with their places, and
 * each box is filled with the shown indicators that have its pane number. A button only reports
 * the indicator's key to the parent, which then passes a shorter list.
 */
import { X } from 'lucide-react';
import { useEffect, useState } from 'react';
import type { ChartHost, PaneBox } from '#charting/ChartHost';
import { useTranslate } from '#i18n/useTranslate';
import { Icon } from '#ui/Icon';
import type { ShownIndicator } from './createIndicatorLayer';
import { IndicatorNames } from './IndicatorNames';
import { entryLabel } from './indicatorLabel';

interface IndicatorPaneCloseButtonsProps {
  readonly host: ChartHost;
  readonly shown: readonly ShownIndicator[];
  readonly onClose: (key: string) => void;
}

/** Names of the indicators in each pane below the prices, and buttons that turn them off. */
export function IndicatorPaneCloseButtons({ host, shown, onClose }: IndicatorPaneCloseButtonsProps) {
  const t = useTranslate();
  const [panes, setPanes] = useState<readonly PaneBox[]>([]);
  // What onPanes returns goes to React as the cleanup of this effect, run when the host changes or
  // the component is removed.
  useEffect(() => host.onPanes(setPanes), [host]);
  return panes
    .filter(({ pane }) => pane > 0)
    .map(({ pane, left, top, width }) => {
      // An indicator without a `pane` matches no box here; ChartIndicators names it together with
      // those of pane 0.
      const inPane = shown.filter(({ indicator }) => 'pane' in indicator && indicator.pane === pane);
      return (
        <div key={pane} className="indicator-pane-ends" style={{ top, left, width }}>
          {inPane.map(({ indicator, entry }) => {
            // Serves as the tooltip and as the accessible name, since the button holds just an
            // icon.
            const title = t('chartCard.indPaneCloseTitle', { label: entryLabel(indicator, entry) });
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
          })}
          {/* The first button is the rightmost one. */}
          <IndicatorNames shown={inPane.toReversed()} />
        </div>
      );
    });
}
