/*
 * Collects liquidations from the market channel while the chart is open and shows them as marks
 * summed up by bar. Frames pass `isLiquidation`, `withLiquidation` merges them into the list, and
 * `liquidationMarks` groups that list by the current timeframe.
 */
import { useMemo, useState } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { useChartScene } from '#chart/ChartScene';
import { useMarketChannel } from '#core/realtime/useMarketChannel';
import { timeframeSeconds } from '#engines/candles/timeframeSeconds';
import { MAIN_EXCHANGE } from '#records/exchanges';
import { type LiquidationEvent, liquidationChannel } from '#records/sockets';
import { liquidationMarks } from './liquidationMarks';
import { useMarks } from './useMarks';
import { withLiquidation } from './withLiquidation';

const isLiquidation = (frame: { readonly type?: unknown; readonly price?: unknown }): frame is LiquidationEvent =>
  frame.type === 'liquidation.event' && numberOrNull(frame.price) !== null;

/** Liquidations of a pair since its chart was opened, oldest first, summed up by minute and side. */
function useLiquidations(symbol: string, exchange: string): readonly LiquidationEvent[] {
  const pair = symbol.trim().toUpperCase();
  // An empty symbol gives an empty channel; that is how the component turns the marks off. A blank
  // exchange falls back to the main one.
  const channel = pair && liquidationChannel(exchange.trim().toLowerCase() || MAIN_EXCHANGE, pair);
  const [events, setEvents] = useState<readonly LiquidationEvent[]>([]);
  const [shown, setShown] = useState(channel);
  // Cleared while rendering rather than in an effect, so that events of the previous pair are not
  // drawn on the new chart.
  if (shown !== channel) {
    setShown(channel);
    setEvents([]);
  }
  useMarketChannel(channel, (frame) => {
    if (isLiquidation(frame)) setEvents((before) => withLiquidation(before, frame));
  });
  return events;
}

/** Marks the bars in which other traders' positions were liquidated. */
export function Liquidations() {
  const { pair, exchange, code, props } = useChartScene();
  const isShown = props.showLiquidations !== false;
  const events = useLiquidations(isShown ? pair.sym : '', exchange);
  // A new timeframe regroups the events already collected, without losing them.
  useMarks(useMemo(() => liquidationMarks(events, timeframeSeconds(code)), [events, code]));
  return null;
}
