import { useEffect, useEffectEvent, useRef, useState, useSyncExternalStore } from 'react';
import { createPortal } from 'react-dom';
import { useStore } from 'zustand';
import { goTo, useSearchParam } from '#base/address';
import { fullscreenElement, onFullscreenChange } from '#base/fullscreen';
import { useSearchParamState } from '#base/useSearchParamState';
import type { TabScreenProps } from '#blocks/screens/TabScreenProps';
import { ChartCardLoader } from '#chart/ChartCardLoader';
import type { ChartTimeframe } from '#charting/chartTimeframes';
import { watchlistQuery } from '#core/data/watchlist';
import { queryClient } from '#core/query/queryClient';
import { type ChartSlot, replayStore } from '#core/stores/replayStore';
import { zonaStepDraftStore } from '#core/stores/zonaStepDraftStore';
import { zoneAutoDetectStore } from '#core/stores/zoneAutoDetectStore';
import { EXCHANGES } from '#records/exchanges';
import type { Direction } from '#records/units';
import { PartBoundary } from '#ui/PartBoundary';
import { usePhoneWidth } from '#ui/usePhoneWidth';
import { OrderPanel } from './order-panel/OrderPanel';
import { PositionsCard } from './positions/PositionsCard';
import { ChartSlotActions } from './screen/ChartSlotActions';
import { mainPair } from './screen/mainPair';
import { TradeDesktop } from './screen/TradeDesktop';
import { TradePhone } from './screen/TradePhone';
import type { TradeView } from './screen/TradeView';
import { useSecondChart } from './screen/useSecondChart';
import { useWatchedPairs } from './screen/useWatchedPairs';
import { ChartTradeBar } from './trade-bar/ChartTradeBar';

/** Replaces the pair in the address, so that Back leaves the screen. */
const writePair = (symbol: string, exchange: string | null = null) =>
  goTo({ change: { pair: symbol || null, exch: exchange || null } }, 'replace');

/** Anybody can write a link, and a sentence in it must not appear as our own text. Some coins have Chinese names. */
const PAIR = /^[\p{L}\p{N}]{1,30}$/u;

function scrollToHeader(): void {
  requestAnimationFrame(() =>
    document.querySelector('.pair-strip')?.scrollIntoView({ behavior: 'smooth', block: 'start' }),
  );
}

/** Other screens, and the lists on this one, request a pair through a store. It becomes the traded one. */
function useRequestedPair(tradeMainChart: () => void): void {
  const requested = useStore(zoneAutoDetectStore, ({ pair }) => pair);
  const tradeIt = useEffectEvent(tradeMainChart);
  useEffect(() => {
    if (!requested?.symbol) return;
    writePair(requested.symbol, requested.exchange);
    tradeIt();
    zoneAutoDetectStore.getState().consumePair();
    scrollToHeader();
  }, [requested]);
}

/**
 * Symbol of the main chart: the one in the address, or of a replay that was left there, or the first watched one. The
 * latter stays when the watchlist changes, because the user may be writing an order for it.
 */
function useMainSymbol(): string | null {
  const named = useSearchParam('pair');
  const symbol = named && PAIR.test(named) ? named : null;
  const replayed = useStore(replayStore, ({ owner, symbol }) => (owner === 'utama' ? symbol : null));
  const missing = symbol ? null : replayed;
  useEffect(() => {
    if (missing) writePair(missing);
  }, [missing]);
  const opened = useRef<string>(null);
  useEffect(() => {
    // The list of this render may be from before the tab was opened, and is being refetched.
    const list = queryClient.getQueryState(watchlistQuery().queryKey);
    if (list?.fetchStatus === 'idle') opened.current ??= list.data?.items?.[0]?.symbol ?? null;
  });
  return symbol || replayed || opened.current;
}

/** Element to render into that leaves the layout to the place where it is shown. */
function createPlace(): HTMLElement {
  const place = document.createElement('div');
  place.style.display = 'contents';
  return place;
}

export default function TradeScreen({ onNav }: TabScreenProps) {
  const second = useSecondChart();
  const symbol = useMainSymbol();
  useRequestedPair(() => second.trade('utama'));
  const named = useSearchParam('exch');
  const exchange = named && EXCHANGES.has(named) ? named : null;
  const watched = useWatchedPairs();
  const [dir, setDir] = useState<Direction>('long');
  const [timeframes, setTimeframes] = useState<{ readonly [Slot in ChartSlot]?: ChartTimeframe }>({});

  const pair = mainPair(symbol, exchange, watched);
  const secondPair = mainPair(second.symbol, null, watched);
  const isNarrow = usePhoneWidth();
  const isFullscreen = useSyncExternalStore(onFullscreenChange, () => fullscreenElement() !== null);
  const [isPhone, setIsPhone] = useState(isNarrow);
  // The other layout has another frame for the charts, and the one in fullscreen would be gone.
  if (!isFullscreen && isPhone !== isNarrow) setIsPhone(isNarrow);
  const tradedSlot = isPhone ? 'utama' : second.tradedSlot;
  const traded = tradedSlot === 'kedua' ? secondPair : pair;
  // These stay when a turn of the phone or a resize changes the layout, maybe in the middle of an order or a drawing.
  const [orderPanel] = useState(() => document.createElement('div'));
  const [positions] = useState(createPlace);
  const [mainChart] = useState(createPlace);
  // In the address, so that other screens can open the chart.
  const [panel, setPhoneTab] = useSearchParamState('panel', 'trade');
  const phoneTab = panel === 'chart' ? panel : 'trade';
  const [isPanelOpen, setIsPanelOpen] = useState(false);
  const isReplaying = useStore(replayStore, ({ active }) => active);
  // Practice stands in place of real orders. A turn of the phone must not swap them back, so it then shows the chart.
  useEffect(() => {
    if (!isPhone && isReplaying) goTo({ change: { panel: 'chart' } }, 'replace');
  }, [isPhone, isReplaying]);

  const view: TradeView = {
    pair,
    showPair(symbol) {
      // The order panel for the new pair must not go on with a zone of the last one.
      zonaStepDraftStore.getState().clear();
      writePair(symbol);
    },
    dir,
    setDir,
    mainChart,
    orderPanel,
    positions,
  };
  const chartOf = (slot: ChartSlot) => (
    <ChartCardLoader
      pair={slot === 'kedua' ? secondPair : pair}
      slotId={slot}
      onTfChange={(timeframe) => setTimeframes((latest) => ({ ...latest, [slot]: timeframe }))}
      onSelectSymbol={slot === 'kedua' ? second.setSymbol : view.showPair}
      isTraded={tradedSlot === slot}
      {...(!isPhone && {
        renderPracticePanel: false,
        barNyataEl: tradedSlot === slot && !isPanelOpen && (
          <ChartTradeBar
            apung
            pair={traded.sym}
            dir={dir}
            setDir={setDir}
            keTrade={() => setIsPanelOpen(true)}
            bukaPanel={() => setIsPanelOpen((isOpen) => !isOpen)}
          />
        ),
        toolbarExtra: <ChartSlotActions slot={slot} second={second} mainSymbol={pair.sym} showPair={view.showPair} />,
      })}
    />
  );
  return (
    <>
      {isPhone ? (
        <TradePhone {...view} tab={phoneTab} setTab={setPhoneTab} onNav={onNav} />
      ) : (
        <TradeDesktop
          {...view}
          traded={traded}
          tradedSlot={tradedSlot}
          secondChart={second.isShown ? chartOf('kedua') : null}
          isPanelOpen={isPanelOpen}
          setIsPanelOpen={setIsPanelOpen}
        />
      )}
      {(!isPhone || phoneTab === 'chart') && createPortal(chartOf('utama'), mainChart)}
      {createPortal(
        <PartBoundary key={traded.sym}>
          <OrderPanel pair={traded} dir={dir} setDir={setDir} chartTf={timeframes[tradedSlot]} />
        </PartBoundary>,
        orderPanel,
      )}
      {createPortal(<PositionsCard />, positions)}
    </>
  );
}
