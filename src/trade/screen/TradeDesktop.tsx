/*
 * Arranges the trading screen in two columns. The main chart, the positions and the order panel
 * arrive as ready HTML elements, and this component decides only where they stand. The traded pair
 * feeds the header and the watchlist tiles, while the traded slot marks one of two charts. Whether
 * the panel is open in fullscreen is state of the parent: a waiting draft sets it, and leaving
 * fullscreen or pressing the button clears it.
 */
import { ChevronRight } from 'lucide-react';
import { type ReactElement, useEffect, useRef } from 'react';
import { fullscreenElement, onFullscreenChange } from '#base/fullscreen';
import type { PairView } from '#core/format/pairView';
import type { ChartSlot } from '#core/stores/replayStore';
import { useTranslate } from '#i18n/useTranslate';
import { BotStatusCard } from '#trade/bot-status/BotStatusCard';
import { PairHeaderStrip } from '#trade/header/PairHeaderStrip';
import { WatchlistTiles } from '#trade/watchlist/WatchlistTiles';
import { classes } from '#ui/classes';
import { ElementPlace } from '#ui/ElementPlace';
import { IconButton } from '#ui/IconButton';
import { PartBoundary } from '#ui/PartBoundary';
import { WhenIdle } from '#ui/WhenIdle';
import { EmptyWatchlist } from './EmptyWatchlist';
import { OrderSlot } from './OrderSlot';
import type { TradeView } from './TradeView';
import { useWaitingDraft } from './useWaitingDraft';
import './tradeDesktop.css';

interface TradeDesktopProps extends TradeView {
  /** Pair of the main chart or of the second one. */
  readonly traded: PairView;
  /**
   * Has no visible effect with a single chart, because the main slot is marked only if there is a
   * second chart too.
   */
  readonly tradedSlot: ChartSlot;
  /** Null while there is only the main chart. */
  readonly secondChart: ReactElement | null;
  /** Whether the order panel is open beside the charts in fullscreen. */
  readonly isPanelOpen: boolean;
  /**
   * Best kept the same function between renders: the fullscreen effect depends on it and
   * subscribes again whenever it changes.
   */
  readonly setIsPanelOpen: (isOpen: boolean) => void;
}

/** Charts and positions at the left, the order panel at the right. */
export function TradeDesktop(props: TradeDesktopProps) {
  const { mainChart, orderPanel, positions, traded, tradedSlot, secondChart, isPanelOpen, setIsPanelOpen } = props;
  const t = useTranslate();
  // `OrderSlot` measures this element during a replay, to give the practice panel the height of
  // the main chart.
  const mainSlot = useRef<HTMLDivElement>(null);

  useEffect(
    () =>
      onFullscreenChange(() => {
        // An open panel is not carried over into the next fullscreen.
        if (!fullscreenElement()) setIsPanelOpen(false);
      }),
    [setIsPanelOpen],
  );
  useWaitingDraft(() => {
    // Outside fullscreen the right column is part of the layout anyway, so a draft needs no change
    // of state there.
    if (fullscreenElement()) setIsPanelOpen(true);
  });

  return (
    <div className={classes('plate trade-grid', isPanelOpen && 'fs-panel')}>
      <div className="plate trade-left">
        <div className="trade-market">
          <PairHeaderStrip pair={traded} />
          <div className={classes('plate trade-charts', secondChart && 'dua')}>
            {secondChart && (
              <div className={classes('trade-chart-slot', tradedSlot === 'kedua' && 'is-traded')}>{secondChart}</div>
            )}
            <div
              ref={mainSlot}
              className={classes('trade-chart-slot', secondChart && tradedSlot === 'utama' && 'is-traded')}
            >
              <ElementPlace element={mainChart} />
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
        <OrderSlot chart={mainSlot}>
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
