/*
 * Shows one of two views, chosen by `tab`, which the parent holds. The header, positions,
 * watchlist and bot status stay mounted and are merely hidden on the chart tab, whereas the chart
 * is placed only there. The order panel is a single element that stands in the page on the trade
 * tab and in a sheet on the chart tab. The bar under the chart toggles that sheet, and a waiting
 * draft opens it. During a replay both the bar and the sheet are gone.
 */
import { useEffect, useState } from 'react';
import { useStore } from 'zustand';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { MobileTradeBar } from '#blocks/trade-bar/MobileTradeBar';
import { replayStore } from '#core/stores/replayStore';
import { useTranslate } from '#i18n/useTranslate';
import { BotStatusCard } from '#trade/bot-status/BotStatusCard';
import { PairHeaderStrip } from '#trade/header/PairHeaderStrip';
import { ChartTradeBar } from '#trade/trade-bar/ChartTradeBar';
import { WatchlistTiles } from '#trade/watchlist/WatchlistTiles';
import { classes } from '#ui/classes';
import { ElementPlace } from '#ui/ElementPlace';
import { Sheet } from '#ui/overlays/Sheet';
import { PartBoundary } from '#ui/PartBoundary';
import { EmptyWatchlist } from './EmptyWatchlist';
import type { TradeView } from './TradeView';
import { useWaitingDraft } from './useWaitingDraft';
import './tradePhone.css';

interface TradePhoneProps extends TradeView {
  readonly tab: 'trade' | 'chart';
  readonly setTab: (tab: 'trade' | 'chart') => void;
  readonly onNav: NavigateTab;
}

/** Trade and chart as two tabs. The order panel is mounted on both, because the bar under the chart controls it. */
export function TradePhone(props: TradePhoneProps) {
  const { pair, showPair, dir, setDir, mainChart, orderPanel, positions, tab, setTab, onNav } = props;
  const t = useTranslate();
  const isChart = tab === 'chart';
  /** Whether the order panel is open as a sheet over the chart. */
  const [isSheetOpen, setIsSheetOpen] = useState(false);
  const isReplaying = useStore(replayStore, ({ active }) => active);
  // The trade tab and a replay hide the sheet without clearing `isSheetOpen`. A sheet that was
  // open when a replay began therefore comes back when it ends.
  const isSheet = isChart && isSheetOpen && !isReplaying;
  // Passing `tab` makes the check run again after a change of tab. A draft that arrives on the
  // trade tab opens nothing, but if it still waits when the user goes to the chart, the sheet
  // opens then.
  useWaitingDraft(() => isChart && setIsSheetOpen(true), tab);
  // Phones have no second chart. The main one takes over its replay, or ends it if that is of another pair.
  useEffect(() => {
    // Read once without subscribing, so this runs on mounting and when the pair changes, not with
    // each step of a replay.
    const { owner, symbol, exit, askToTakeOver } = replayStore.getState();
    if (owner !== 'kedua') return;
    // A second chart's replay of ETHUSDT ends if the main pair is BTCUSDT. If both are BTCUSDT,
    // the main chart asks to take it over.
    if (symbol === pair.sym) askToTakeOver('utama');
    else exit();
  }, [pair.sym]);

  return (
    <div className={classes('trade-mobile buttons-below', isChart && 'chart-tab')}>
      <MobileTradeBar mobileTab={tab} setMobileTab={setTab} onTab={onNav} />
      <div hidden={isChart}>
        <PairHeaderStrip pair={pair} onSelectSymbol={showPair} />
      </div>
      {isChart && (
        <div className="trade-mobile-chart">
          <h1 className="vh">{pair.sym}</h1>
          <ElementPlace element={mainChart} />
          {!isReplaying && (
            <ChartTradeBar
              pair={pair.sym}
              dir={dir}
              setDir={setDir}
              keTrade={() => setTab('trade')}
              bukaPanel={() => setIsSheetOpen((isOpen) => !isOpen)}
            />
          )}
        </div>
      )}
      {!isChart && (
        <div className="trade-mobile-panel">
          <EmptyWatchlist />
          <ElementPlace element={orderPanel} />
        </div>
      )}
      <Sheet
        className="panel-sheet-chart"
        open={isSheet}
        onClose={() => setIsSheetOpen(false)}
        title={t('orderPanel.panelAria')}
        closeLabel={t('chartTradeBar.tutupPanel')}
      >
        <EmptyWatchlist />
        <ElementPlace element={orderPanel} />
      </Sheet>
      <div hidden={isChart}>
        <ElementPlace element={positions} />
        <PartBoundary>
          <WatchlistTiles activeSymbol={pair.sym} />
        </PartBoundary>
        <PartBoundary>
          <BotStatusCard />
        </PartBoundary>
      </div>
    </div>
  );
}
