import { useMemo } from 'react';
import { useStore } from 'zustand';
import { useChartScene } from '#chart/ChartScene';
import { useIsLive } from '#chart/useIsLive';
import type { PriceLine } from '#charting/PriceLines';
import { ordersQuery } from '#core/data/trading/orders';
import { positionsQuery } from '#core/data/trading/positions';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { chartOrderPreviewStore, previewOf } from '#core/stores/chartOrderPreviewStore';
import { OrderPreview } from './OrderPreview';
import { orderLines } from './orderLines';
import { positionLines } from './positionLines';
import { usePriceLines } from './usePriceLines';

/** Lines of the user's positions and resting orders on the pair, and of the order in the panel. */
export function TradeLines() {
  const { showPositions = true } = useChartScene().props;
  return showPositions ? <OwnLines /> : null;
}

const NO_LINES: readonly PriceLine[] = [];

function OwnLines() {
  const { pair, exchange, palette } = useChartScene();
  // Current prices would show a trader what happens next in a replay.
  const isLive = useIsLive();
  const { sym } = pair;
  const { data: positions } = useServiceQuery(positionsQuery(exchange));
  const { data: orders } = useServiceQuery(ordersQuery('pending', exchange, sym));
  const preview = useStore(chartOrderPreviewStore, previewOf(sym));

  // Until its answer arrives, a query has the data of the previous pair or exchange.
  const open = useMemo(
    () => (positions ?? []).filter((position) => position.pair === sym && position.exchange === exchange),
    [positions, sym, exchange],
  );
  const resting = useMemo(
    () =>
      (orders?.data ?? []).filter(
        (order) =>
          order.pair === sym && order.exchange === exchange && order.status === 'pending' && order.type !== 'market',
      ),
    [orders, sym, exchange],
  );
  const entries = useMemo(() => open.flatMap((position) => positionLines(position, palette)), [open, palette]);
  const limits = useMemo(() => resting.flatMap((order) => orderLines(order, palette)), [resting, palette]);
  usePriceLines(isLive ? entries : NO_LINES);
  usePriceLines(isLive ? limits : NO_LINES);
  return isLive && preview && <OrderPreview preview={preview} isNew={open.length + resting.length > 0} />;
}
