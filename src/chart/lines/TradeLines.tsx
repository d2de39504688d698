import { useMemo } from 'react';
import { useStore } from 'zustand';
import { useChartScene } from '#chart/ChartScene';
import { ordersQuery } from '#core/data/trading/orders';
import { positionsQuery } from '#core/data/trading/positions';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { chartOrderPreviewStore, previewOf } from '#core/stores/chartOrderPreviewStore';
import { OrderPreview } from './OrderPreview';
import { orderLines } from './orderLines';
import { positionLines } from './positionLines';
import { usePriceLines } from './usePriceLines';

/** The user's positions and resting orders on the pair, and the order that the panel is about to send. */
export function TradeLines() {
  const { showPositions = true } = useChartScene().props;
  return showPositions ? <OwnLines /> : null;
}

function OwnLines() {
  const { pair, exchange, palette } = useChartScene();
  const { sym } = pair;
  const { data: positions } = useServiceQuery(positionsQuery(exchange));
  const { data: orders } = useServiceQuery(ordersQuery('pending', exchange, sym));
  const preview = useStore(chartOrderPreviewStore, previewOf(sym));

  // Until an answer comes, that of another pair or exchange stays.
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
  usePriceLines(useMemo(() => open.flatMap((position) => positionLines(position, palette)), [open, palette]));
  usePriceLines(useMemo(() => resting.flatMap((order) => orderLines(order, palette)), [resting, palette]));
  return preview && open.length === 0 ? <OrderPreview preview={preview} /> : null;
}
