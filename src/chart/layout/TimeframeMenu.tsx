/*
 * Lists the chart's timeframes and marks how each one gets its newest bar on the current exchange.
 * The present choice comes from the scene and a click goes back to it, so the menu has no state of
 * its own.
 */
import { ChevronDown } from 'lucide-react';
import { useChartScene } from '#chart/ChartScene';
import { CHART_TIMEFRAMES, TF_TO_CODE } from '#charting/chartTimeframes';
import { exchangeDisplayName } from '#core/format/exchangeNames';
import { useTranslate } from '#i18n/useTranslate';
import { klineChannelName } from '#records/klineChannels';
import { Icon } from '#ui/Icon';
import { Menu } from '#ui/overlays/Menu';
import { MenuItem } from '#ui/overlays/MenuItem';

/** Menu of timeframes. A dot marks those whose newest bar is polled, because the exchange doesn't send it. */
export function TimeframeMenu() {
  const t = useTranslate();
  const { pair, exchange, timeframe, pickTimeframe } = useChartScene();
  return (
    <Menu
      trigger={
        <button type="button" className="btn quiet timeframe-btn" title={t('chartCard.pickTimeframeTitle')}>
          <b className="n">{timeframe}</b>
          <Icon of={ChevronDown} size="s" />
        </button>
      }
    >
      {CHART_TIMEFRAMES.map((label) => {
        // Whether a channel exists can depend on exchange, timeframe and pair together, so it is
        // asked for each row and again after a change of pair. A null name means that the bar is
        // polled.
        const isLive = klineChannelName(exchange, TF_TO_CODE[label], pair.sym) !== null;
        const how = isLive ? 'WebSocket real-time' : `REST polling (WS tidak support ${exchangeDisplayName(exchange)})`;
        return (
          <MenuItem
            key={label}
            title={`${label} · ${how}`}
            checked={label === timeframe}
            end={!isLive && <span title={t('chartCard.restPollingBadgeTitle')}>●</span>}
            onClick={() => pickTimeframe(label)}
          >
            {label}
          </MenuItem>
        );
      })}
    </Menu>
  );
}
