import { ChevronRight } from 'lucide-react';
import { useEffect, useRef, useState } from 'react';
import { fullscreenElement, onFullscreenChange } from '#base/fullscreen';
import { ChartCardLoader } from '#chart/ChartCardLoader';
import type { PairView } from '#core/format/pairView';
import type { ChartSlot } from '#core/stores/replayStore';
import { useTranslate } from '#i18n/useTranslate';
import { BotStatusCard } from '#trade/bot-status/BotStatusCard';
import { PairHeaderStrip } from '#trade/header/PairHeaderStrip';
import { ChartTradeBar } from '#trade/trade-bar/ChartTradeBar';
import { WatchlistTiles } from '#trade/watchlist/WatchlistTiles';
import { classes } from '#ui/classes';
import { ElementPlace } from '#ui/ElementPlace';
import { IconButton } from '#ui/IconButton';
import { PartBoundary } from '#ui/PartBoundary';
import { WhenIdle } from '#ui/WhenIdle';
import { ChartSlotActions } from './ChartSlotActions';
import { EmptyWatchlist } from './EmptyWatchlist';
import { OrderSlot } from './OrderSlot';
import type { TradeView } from './TradeView';
import type { SecondChart } from './useSecondChart';
import { useWaitingDraft } from './useWaitingDraft';
import './tradeDesktop.css';

interface TradeDesktopProps extends TradeView {
  readonly second: SecondChart;
  readonly secondPair: PairView;
  /** `pair` or `secondPair`. */
  readonly traded: PairView;
}

/** Charts and positions at the left, the order panel at the right. */
export function TradeDesktop(props: TradeDesktopProps) {
  const { pair, showPair, dir, setDir, setChartTf, orderPanel, positions, second, secondPair, traded } = props;
  const t = useTranslate();
  /** Whether the order panel is open beside the charts in fullscreen. */
  const [isPanelOpen, setIsPanelOpen] = useState(false);
  const mainChart = useRef<HTMLDivElement>(null);

  useEffect(
    () =>
      onFullscreenChange(() => {
        if (!fullscreenElement()) setIsPanelOpen(false);
      }),
    [],
  );
  useWaitingDraft(() => {
    if (fullscreenElement()) setIsPanelOpen(true);
  });

  /** Bar for orders from a chart in fullscreen, if its pair is the traded one. */
  const barOf = (slot: ChartSlot) =>
    second.tradedSlot === slot && !isPanelOpen ? (
      <ChartTradeBar
        apung
        pair={traded.sym}
        dir={dir}
        setDir={setDir}
        keTrade={() => setIsPanelOpen(true)}
        bukaPanel={() => setIsPanelOpen((isOpen) => !isOpen)}
      />
    ) : undefined;
  const actionsOf = (slot: ChartSlot) => (
    <ChartSlotActions slot={slot} second={second} mainSymbol={pair.sym} showPair={showPair} />
  );

  return (
    <div className={classes('plate trade-grid', isPanelOpen && 'fs-panel')}>
      <div className="plate trade-left">
        <div className="trade-market">
          <PairHeaderStrip pair={traded} />
          <div className={classes('plate trade-charts', second.isShown && 'dua')}>
            {second.isShown && (
              <div className={classes('trade-chart-slot', second.tradedSlot === 'kedua' && 'is-traded')}>
                <ChartCardLoader
                  pair={secondPair}
                  slotId="kedua"
                  isTraded={second.tradedSlot === 'kedua'}
                  onTfChange={(timeframe) => setChartTf('kedua', timeframe)}
                  onSelectSymbol={second.setSymbol}
                  renderPracticePanel={false}
                  barNyataEl={barOf('kedua')}
                  toolbarExtra={actionsOf('kedua')}
                />
              </div>
            )}
            <div
              ref={mainChart}
              className={classes('trade-chart-slot', second.isShown && second.tradedSlot === 'utama' && 'is-traded')}
            >
              <ChartCardLoader
                pair={pair}
                isTraded={second.tradedSlot === 'utama'}
                onTfChange={(timeframe) => setChartTf('utama', timeframe)}
                onSelectSymbol={showPair}
                renderPracticePanel={false}
                barNyataEl={barOf('utama')}
                toolbarExtra={actionsOf('utama')}
              />
            </div>
          </div>
          <ElementPlace element={positions} />
        </div>
        <WhenIdle>
          <PartBoundary>
            <WatchlistTiles activeSymbol={traded.sym} />
          </PartBoundary>
        </WhenIdle>
      </div>
      <div className="plate trade-right">
        {isPanelOpen && (
          <IconButton
            className="fs-panel-balik"
            icon={ChevronRight}
            label={t('tradeScreen.tutupPanelFs')}
            onClick={() => setIsPanelOpen(false)}
          />
        )}
        <EmptyWatchlist />
        <OrderSlot chart={mainChart}>
          <ElementPlace element={orderPanel} />
        </OrderSlot>
        <WhenIdle>
          <PartBoundary>
            <BotStatusCard />
          </PartBoundary>
        </WhenIdle>
      </div>
    </div>
  );
}
