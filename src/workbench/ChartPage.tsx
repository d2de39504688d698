import { useState } from 'react';
import { useSearchParamState } from '#base/useSearchParamState';
import ChartCard from '#chart/ChartCard';
import type { FillMarker } from '#chart/ChartCardProps';
import { tickerQuery } from '#core/data/market';
import { DEFAULT_PAIR_VIEW, toPairView } from '#core/format/pairView';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { toSeconds } from '#records/units';
import { ChartRead } from './chart/ChartRead';
import { Trading } from './chart/Trading';
import { Modes } from './Modes';

const pairNamed = (symbol: string) => toPairView({ symbol, current_price: null, change_24h_pct: null });

function Double() {
  const [symbols, setSymbols] = useState({ utama: 'BTCUSDT', kedua: 'ETHUSDT' });
  return (['utama', 'kedua'] as const).map((slot) => (
    <ChartCard
      key={slot}
      slotId={slot}
      pair={pairNamed(symbols[slot])}
      onSelectSymbol={(symbol) => setSymbols({ ...symbols, [slot]: symbol })}
    />
  ));
}

/** Chart of the pair in the address, with its state in words. */
function Alone() {
  const [pair, setPair] = useSearchParamState('pair', DEFAULT_PAIR_VIEW.sym);
  const [tf] = useSearchParamState('tf', '15m');
  return <ChartCard pair={pairNamed(pair)} initialTf={tf} onSelectSymbol={setPair} toolbarExtra={<ChartRead />} />;
}

/** Chart with the levels of a grid. The outer ones can be dragged. */
function Grid() {
  const { data: price } = useServiceQuery(tickerQuery(DEFAULT_PAIR_VIEW.sym), {
    select: ({ last_price }) => +last_price,
  });
  const [moved, setMoved] = useState<{ readonly low?: number; readonly high?: number }>({});
  const { low = (price ?? 0) * 0.99, high = (price ?? 0) * 1.01 } = moved;
  const levels = Array.from({ length: 11 }, (_, level) => low + ((high - low) * level) / 10);
  return (
    <ChartCard
      embedded
      pair={DEFAULT_PAIR_VIEW}
      gridLevels={price ? levels : []}
      onGridBoundaryDrag={(which, to) => setMoved({ ...moved, [which]: to })}
    />
  );
}

/** Chart with one fill an hour, and one without a time, which must not appear. */
function Fills() {
  const [fills] = useState(() =>
    Array.from(
      { length: 24 },
      (_, hour): FillMarker => ({
        time: toSeconds(Date.now()) - hour * 3600,
        side: hour % 2 ? 'SELL' : 'BUY',
      }),
    ).concat({ time: 0, side: 'BUY' }),
  );
  return <ChartCard pair={DEFAULT_PAIR_VIEW} fillMarkers={fills} />;
}

const SAMPLES = {
  alone: <Alone />,
  double: <Double />,
  embedded: <ChartCard pair={DEFAULT_PAIR_VIEW} embedded height={320} initialTf="1h" />,
  grid: <Grid />,
  fills: <Fills />,
  trading: <Trading />,
};

/** The trading chart in every way in which screens use it. */
export default function ChartPage() {
  return <Modes first="alone" samples={SAMPLES} />;
}
