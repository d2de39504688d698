/*
 * Draws one mark for each liquidation event of the chart's pair. `useLiquidations` supplies the
 * events, `liquidationMark` turns each into a list of one mark or none, and the effect shows the
 * flattened result.
 */
import { useEffect } from 'react';
import { numberOrNull } from '#base/numberOrNull';
import { useChartScene } from '#chart/ChartScene';
import { useOnHost } from '#chart/useOnHost';
import type { ChartHost } from '#charting/ChartHost';
import type { Mark } from '#charting/Marks';
import type { LiquidationEvent } from '#records/sockets';
import { toSeconds } from '#records/units';
import { markOf } from './markOf';
import { useLiquidations } from './useLiquidations';

const addMarks = (host: ChartHost) => host.marks();

/** Longs that were closed pushed the price down, shorts pushed it up. */
export function liquidationMark({ side, price, qty, ts }: LiquidationEvent): readonly Mark[] {
  const time = numberOrNull(ts);
  // A missing side, an unreadable price or a time of zero gives no mark. The price is only
  // checked, not drawn.
  if (!side || numberOrNull(price) === null || !time) return [];
  const size = numberOrNull(qty);
  // `ts` is in milliseconds, marks are in seconds. A missing or zero quantity leaves just "Liq".
  return [markOf(side !== 'buy', toSeconds(time), size ? `Liq ${size.toFixed(2)}` : 'Liq')];
}

/** Marks the bars in which other traders' positions were closed by force. */
export function LiquidationMarks() {
  const { pair, exchange, props } = useChartScene();
  const isShown = props.showLiquidations !== false;
  const events = useLiquidations(isShown ? pair.sym : '', exchange);
  const marks = useOnHost(addMarks);
  useEffect(() => marks?.show(events.flatMap(liquidationMark)), [marks, events]);
  return null;
}
