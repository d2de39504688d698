/*
 * Draws a bot's candles with price lines, marks and filters, plus a bar and a legend around them.
 * The default export splits the props: lines and prices in sight go through a context to `Lines`,
 * the rest go to the memoised `Chart`. `Chart` holds the chosen timeframe, gets a host for its
 * stage element and offers it with the pair as a scene. Candles, lines, marks and filters mount
 * below that scene, so they exist only while there is a host.
 */
import { createContext, memo, type ReactNode, useContext, useMemo, useState } from 'react';
import { CANDLE_LIMIT } from '#base/settings';
import { useSteady } from '#base/useSteady';
import { LiveCandles } from '#chart/data/LiveCandles';
import { useCandleZone } from '#chart/data/useCandleZone';
import { usePriceDecimals } from '#chart/data/usePriceDecimals';
import { usePriceLines } from '#chart/lines/usePriceLines';
import { MarketSceneContext } from '#chart/MarketScene';
import { useMarks } from '#chart/marks/useMarks';
import { useHost } from '#chart/useHost';
import { CHART_THEMES } from '#charting/ChartPalette';
import { tfOfCode } from '#charting/chartTimeframes';
import type { Mark } from '#charting/Marks';
import { ChartPlaces, Place } from '#charting/places';
import { candlesQuery } from '#core/data/market';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { timeframeSeconds } from '#engines/candles/timeframeSeconds';
import type { TimeframeCode } from '#records/units';
import { Chips } from '#ui/Chips';
import { PartBoundary } from '#ui/PartBoundary';
import { Tag } from '#ui/Tag';
import { usePhoneWidth } from '#ui/usePhoneWidth';
import { useThemeContext } from '#ui/useThemeContext';
import type { BotChartProps } from './BotChartProps';
import { BOT_TIMEFRAMES } from './botTimeframes';
import { FilterLayer } from './FilterLayer';
import { Legend } from './Legend';
import { onePerBar } from './onePerBar';
import { AlwaysFitted, FittedOnce } from './PriceFit';
import '#chart/layout/chartLayout.css';
import './botChart.css';

/**
 * Shared empty lists keep the same identity between renders. A literal `[]` as default would be
 * new each time and defeat the memos that depend on it.
 */
const NO_MARKS: readonly Mark[] = [];
const NO_PRICES: readonly number[] = [];
/** Height in px of each oscillator's pane. */
const PANE_HEIGHT = 110;

/** Props that change with every key typed in a builder. A context hands them on, so that only their readers render. */
type Moving = Pick<BotChartProps, 'lines' | 'inSight'>;
const MovingContext = createContext<Moving>({ lines: [] });

/** Chart of a bot. If drawing it fails, the page around it stays. */
export default function DrawnBotChart({ lines, inSight, ...steady }: BotChartProps) {
  return (
    <PartBoundary>
      <MovingContext value={useSteady({ lines, inSight })}>
        <Chart {...steady} />
      </MovingContext>
    </PartBoundary>
  );
}

/**
 * Gets neither `lines` nor `inSight`, so new prices alone don't render it. The memo compares the
 * other props by identity, so a parent that passes a new `header` element or `filters` object each
 * time renders it anyway.
 */
const Chart = memo((props: Omit<BotChartProps, keyof Moving>) => {
  const { symbol, exchange, isPlain, height, hasPriceLine, marks = NO_MARKS } = props;
  const { isFittedOnce = false, direction, filters, filterTf, header, warnings, legend, name } = props;
  // `props.tf` is only the starting value here. With the bar, later changes of the prop are
  // ignored in favour of the user's choice; a plain chart has no choice to offer and follows the
  // prop.
  const [chosen, setChosen] = useState(props.tf);
  const code = isPlain ? props.tf : chosen;
  const isPhone = usePhoneWidth();
  const { theme } = useThemeContext();
  const palette = CHART_THEMES[theme];
  const timeZone = useCandleZone(code);
  const look = useMemo(
    () =>
      ({ palette, hasGrid: true, crosshair: 'cross', timeZone, hidesLastPrice: hasPriceLine, isInPage: true }) as const,
    [palette, timeZone, hasPriceLine],
  );
  const { isPending } = useServiceQuery(candlesQuery(symbol, code, CANDLE_LIMIT, exchange, true));
  // State rather than a ref: setting it renders again, and `useHost` then receives the element.
  const [stage, setStage] = useState<HTMLElement | null>(null);
  const host = useHost(stage, look, !isPending);
  usePriceDecimals(host);
  // Falsy until the host exists. A code that `tfOfCode` doesn't know counts as '1h' in
  // `timeframe`, while `code` keeps the original.
  const scene = useMemo(
    () => host && { host, pair: { sym: symbol }, exchange, timeframe: tfOfCode(code) ?? '1h', code },
    [host, symbol, exchange, code],
  );

  // The stage grows with the oscillators so that the price pane keeps its height: 320 px with two
  // of them gives 320 + 2 * 110 = 540.
  const panes = filters?.oscillators.length ?? 0;
  return (
    <ChartPlaces>
      <div className="chart-card bot-chart">
        {!isPlain && <Bar header={header} warnings={warnings} code={code} onChoose={setChosen} />}
        <div className="chart-stage" style={{ height: height + panes * PANE_HEIGHT }}>
          <div ref={setStage} className="chart-canvas" {...(name && { role: 'img', 'aria-label': name })} />
          <Place name="hint" className="chart-hint" />
          <Place name="stage" />
        </div>
        {legend && legend.length > 0 && <Legend items={legend} />}
      </div>
      {scene && (
        <MarketSceneContext value={scene}>
          {CANDLES}
          <Lines isFittedOnce={isFittedOnce} direction={direction} />
          <Marked marks={marks} code={code} />
          {filters && (
            <FilterLayer filters={filters} tf={filterTf} palette={palette} hidesZones={Boolean(isPlain && isPhone)} />
          )}
        </MarketSceneContext>
      )}
    </ChartPlaces>
  );
});

/** Always the same element, so that React skips it when the chart renders again. */
const CANDLES = <LiveCandles />;

/**
 * Reads the context itself, so changed prices render this part without `Chart`.
 */
function Lines({ isFittedOnce, direction }: Pick<BotChartProps, 'isFittedOnce' | 'direction'>) {
  const { lines, inSight = NO_PRICES } = useContext(MovingContext);
  usePriceLines(lines);
  return isFittedOnce ? <FittedOnce prices={inSight} direction={direction} /> : <AlwaysFitted prices={inSight} />;
}

interface MarkedProps {
  readonly marks: readonly Mark[];
  readonly code: TimeframeCode;
}

/**
 * Groups the marks by the length of a bar, so another timeframe groups them anew. Buys at minutes
 * 7 and 9 share one arrow on 15-minute bars.
 */
function Marked({ marks, code }: MarkedProps) {
  useMarks(useMemo(() => onePerBar(marks, timeframeSeconds(code)), [marks, code]));
  return null;
}

interface BarProps {
  readonly header: ReactNode;
  readonly warnings: readonly string[] | undefined;
  readonly code: TimeframeCode;
  readonly onChoose: (code: TimeframeCode) => void;
}

/**
 * Each warning's text is its key, so the texts must differ from one another.
 */
const Bar = memo(({ header, warnings = [], code, onChoose }: BarProps) => (
  <div className="bar">
    {header}
    <span className="end">
      {warnings.map((warning) => (
        <Tag key={warning} tone="warn">
          {warning}
        </Tag>
      ))}
      <Chips label="Timeframe" chips={BOT_TIMEFRAMES} value={code} onChange={onChoose} />
    </span>
  </div>
));
