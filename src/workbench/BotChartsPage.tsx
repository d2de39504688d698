/*
 * Offers four bot charts as samples for `Modes` to show. The builder and the ladder invent their
 * levels as fractions of the current BTCUSDT price, so the lines lie around the market whatever it
 * does. The grid and the popup show the first bot of the user's own lists instead. The two
 * invented charts also share one set of filter overlays.
 */
import { useMemo, useState } from 'react';
import { useSearchParamState } from '#base/useSearchParamState';
import { type BuilderChartLevel, DcaBuilderChart } from '#bots/charts/DcaBuilderChart';
import { DcaLadderChart } from '#bots/charts/DcaLadderChart';
import { DcaPopupChart } from '#bots/charts/DcaPopupChart';
import { GridBotChart } from '#bots/charts/GridBotChart';
import { dcaBotsQuery, gridBotsQuery } from '#core/data/bots/botQueries';
import { tickerQuery } from '#core/data/market';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { toDcaBot } from '#engines/bots/DcaBot';
import { filterOverlays } from '#engines/bots/filterOverlays';
import { wireDca } from '#engines/bots/sampleBots';
import { Slider } from '#ui/Slider';
import { Modes } from './Modes';

/**
 * Built once when the module loads, so each render passes the same object to the charts.
 */
const FILTERS = filterOverlays({
  signalFilters: ['ma_position', 'ema_cross', 'bb_filter', 'rsi_signal', 'macd_signal', 'zone_filter', 'sr_filter'],
  signalFilterParams: {},
  direction: 'long',
  scheduleMode: 'hybrid',
});

/**
 * May be undefined while there is no answer: the builder then draws no levels, and the ladder
 * counts from 0.
 */
const usePrice = () =>
  useServiceQuery(tickerQuery('BTCUSDT', 'bybit'), { select: ({ last_price }) => +last_price }).data;

/** Chart of the DCA builder. The slider moves its levels, as the fields of a builder do. */
function Builder() {
  const price = usePrice();
  const [step, setStep] = useState(20);
  // The count comes as text and is converted where the levels are built.
  const [count] = useSearchParamState('lines', '49');
  // The array stays the same until price, step or count changes. Each average lies step / 2000 of
  // the price below the one before: at step 20 the first is 1% down and the 49th 49%. At step 40
  // the 49th is 98% down, and a 50th would reach zero.
  const levels = useMemo<readonly BuilderChartLevel[]>(
    () =>
      price
        ? [
            { kind: 'tp', label: 'TP', price: price * 1.03 },
            { kind: 'entry', label: 'Entry', price },
            ...Array.from({ length: Number(count) }, (_, index) => ({
              kind: 'so' as const,
              label: `Avg ${index + 1}`,
              price: price * (1 - ((index + 1) * step) / 2_000),
            })),
          ]
        : [],
    [price, step, count],
  );
  return (
    <>
      <Slider label="Step" min={1} max={40} value={step} onChange={setStep} />
      <DcaBuilderChart
        direction="long"
        symbol="BTCUSDT"
        exchange="bybit"
        levels={levels}
        filters={FILTERS}
        filterTf="240"
        headerSlot={<b>BTCUSDT</b>}
      />
    </>
  );
}

function Ladder() {
  const price = usePrice() ?? 0;
  // Spread after the sample bot below, so these fields replace its own.
  const levels = { avg_entry_usd: price * 1.001, take_profit_pct: 2, stop_loss_pct: 5, signal_filter_tf: '60' };
  // Rungs lie 1, 2 and 3% below the price, and the first one counts as filled.
  const rungs = [1, 2, 3].map((step) => ({
    price: price * (1 - step / 100),
    label: `Avg ${step}`,
    filled: step === 1,
  }));
  return (
    <DcaLadderChart
      bot={toDcaBot({ ...wireDca, ...levels }, 0)}
      events={undefined}
      liqPrice={price * 0.6}
      ladder={rungs}
      filters={FILTERS}
    />
  );
}

function Grid() {
  const bot = useServiceQuery(gridBotsQuery()).data?.items[0];
  // Without an answer, or with an empty list, there is no first bot and nothing is rendered.
  return bot && <GridBotChart bot={bot} />;
}

function Popup() {
  const bot = useServiceQuery(dcaBotsQuery()).data?.items[0];
  return bot && <DcaPopupChart bot={bot} />;
}

/**
 * These are only elements: the components, and with them their queries, run once one is rendered.
 */
const SAMPLES = { grid: <Grid />, builder: <Builder />, ladder: <Ladder />, popup: <Popup /> };

/** Charts of bots, with the bots of the signed-in user. */
export default function BotChartsPage() {
  return <Modes first="builder" samples={SAMPLES} />;
}
