/*
 * Draws one pair's trading chart by joining its settings, timeframe and data source to a chart
 * host. The layout hands over its stage element, `useHost` turns that into a host, and effects
 * pass the settings on to it. What the layers need is gathered in a scene, which they read from
 * context together with the host. Candle layers are mounted as soon as there is a host, the others
 * after the first painting or at once in a replay.
 */
import { memo, useEffect, useMemo, useRef, useState } from 'react';
import { useStore } from 'zustand';
import { afterPainting } from '#base/afterPainting';
import { CANDLE_LIMIT } from '#base/settings';
import { useSteady } from '#base/useSteady';
import type { ChartHost } from '#charting/ChartHost';
import type { ChartLook } from '#charting/ChartLook';
import { CHART_THEMES } from '#charting/ChartPalette';
import { TF_TO_CODE } from '#charting/chartTimeframes';
import { ChartPlaces } from '#charting/places';
import { candlesQuery } from '#core/data/market';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { replayStore } from '#core/stores/replayStore';
import { heikinAshiStep } from '#engines/heikinAshiStep';
import { PartBoundary } from '#ui/PartBoundary';
import { useThemeContext } from '#ui/useThemeContext';
import type { ChartCardProps } from './ChartCardProps';
import { type ChartScene, ChartSceneContext } from './ChartScene';
import { useCandleZone } from './data/useCandleZone';
import { useDataExchange } from './data/useDataExchange';
import { usePriceDecimals } from './data/usePriceDecimals';
import { useRightOffset } from './data/useRightOffset';
import { useTimeframe } from './data/useTimeframe';
import { CANDLES, LAYERS } from './layers';
import { ChartLayout } from './layout/ChartLayout';
import { useFullscreen } from './layout/useFullscreen';
import { GivenLinesContext } from './lines/GivenLines';
import { MarketSceneContext } from './MarketScene';
import { resetFormChart, useChartSettings } from './settings/chartSettings';
import { useHost } from './useHost';

/** Smallest number of empty places after the last bar, for users who plan ahead. */
const LEAST_ROOM = 300;

/** The trading chart of one pair. Its given lines may change with each key of a form, and render nothing else again. */
export default function ChartCard({ gridLevels, extraPriceLines, onGridBoundaryDrag, ...others }: ChartCardProps) {
  // These three go around `Chart` by context. Its `memo` then sees only the other props, and holds
  // while a form changes its lines.
  const givenLines = useSteady({ gridLevels, extraPriceLines, onGridBoundaryDrag });
  return (
    <PartBoundary>
      <GivenLinesContext value={givenLines}>
        <Chart {...others} />
      </GivenLinesContext>
    </PartBoundary>
  );
}

/** Everything on the chart is a layer; see `layers.ts`. */
const Chart = memo((props: ChartCardProps) => {
  // An explicit `slotId` wins over `embedded`, which only chooses the default.
  const { pair, embedded, height, slotId: slot = embedded ? 'form' : 'utama' } = props;
  const settings = useChartSettings(slot);
  // `resetFormChart` is returned, not called: React runs it as the cleanup, when a form's chart
  // unmounts or changes its slot.
  useEffect(() => (slot === 'form' ? resetFormChart : undefined), [slot]);
  const appTheme = useThemeContext().theme;
  const theme = settings.theme ?? appTheme;
  const palette = CHART_THEMES[theme];
  const [timeframe, pickTimeframe] = useTimeframe(slot, props);
  const data = useDataExchange(pair);
  const code = TF_TO_CODE[timeframe];
  const timeZone = useCandleZone(code);
  // Requests the candles while everything else is drawn.
  const { isPending } = useServiceQuery(
    candlesQuery(data.exchange && pair.sym, code, CANDLE_LIMIT, data.exchange, true),
  );
  const card = useRef<HTMLElement>(null);
  const fullscreen = useFullscreen(card);
  // In fullscreen, a form's chart no longer counts as part of the page.
  const isInPage = slot === 'form' && !fullscreen.isOn;

  // Memoized so that the host's look is a new object only when one of these values changes, not on
  // every render.
  const look = useMemo<Pick<ChartLook, 'palette' | 'hasGrid' | 'crosshair' | 'timeZone' | 'isInPage'>>(
    () => ({ palette, hasGrid: settings.hasGrid, crosshair: settings.cursor, timeZone, isInPage }),
    [palette, settings.hasGrid, settings.cursor, timeZone, isInPage],
  );
  // State instead of a ref, because the element's arrival must cause another render for `useHost`
  // to receive it.
  const [stage, setStage] = useState<HTMLElement | null>(null);
  const host = useHost(stage, look, !isPending);
  // The other layers wait until the candles are painted, but not in a replay: current candles must not appear first.
  const [isPainted, setIsPainted] = useState(false);
  const isReplaying = useStore(replayStore, ({ active }) => active);
  // Nothing sets the flag back to false, so layers that have appeared stay when the host is
  // replaced.
  useEffect(() => (host ? afterPainting(() => setIsPainted(true)) : undefined), [host]);
  useEffect(() => host?.drawBarsAs(settings.type === 'heikin_ashi' ? heikinAshiStep : null), [host, settings.type]);
  const offset = useRightOffset();
  // The user's offset counts only above the minimum: 120 becomes 300, while 450 stays 450.
  useEffect(() => host?.style({ room: Math.max(offset, LEAST_ROOM) }), [host, offset]);
  usePriceDecimals(host);
  useEffect(
    () => host?.priceScale({ kind: settings.scale, isInverted: settings.isInverted }),
    [host, settings.scale, settings.isInverted],
  );

  // Kept steady because `Layers` is memoized and compares the scene by identity. A new object on
  // each render would draw all the layers again, even for a state change that doesn't concern
  // them. `props` is steadied by itself first, since React creates a new props object whenever the
  // parent renders.
  const scene = useSteady({
    slot,
    pair,
    ...data,
    timeframe,
    code,
    pickTimeframe,
    timeZone,
    theme,
    palette,
    isFullscreen: fullscreen.isOn,
    toggleFullscreen: fullscreen.toggle,
    props: useSteady(props),
  });
  return (
    <ChartPlaces>
      <ChartLayout ref={card} theme={theme} isFullscreen={fullscreen.isOn} height={height} onStage={setStage} />
      {host && <Layers host={host} scene={scene} hasAll={isPainted || isReplaying} />}
    </ChartPlaces>
  );
});

interface LayersProps {
  readonly host: ChartHost;
  /**
   * The host is left out because it may still be null where the scene is made. `Layers` is
   * rendered only with a host and adds it.
   */
  readonly scene: Omit<ChartScene, 'host'>;
  /** False shows the candles only. */
  readonly hasAll: boolean;
}

const Layers = memo(({ host, scene, hasAll }: LayersProps) => {
  // A new object on each render, which updates all readers of both contexts. The `memo` around
  // this component limits that to changes of the host, the scene or `hasAll`.
  const whole = { ...scene, host };
  // Candle layers come first in both lists and are keyed by function name, so they stay mounted
  // when the others join. Two layers with the same name would clash.
  return (
    <MarketSceneContext value={whole}>
      <ChartSceneContext value={whole}>
        {(hasAll ? [...CANDLES, ...LAYERS] : CANDLES).map((Layer) => (
          <Layer key={Layer.name} />
        ))}
      </ChartSceneContext>
    </MarketSceneContext>
  );
});
