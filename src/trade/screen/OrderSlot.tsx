import { type ReactNode, type RefObject, useEffect, useState } from 'react';
import { useStore } from 'zustand';
import { PracticePanel } from '#chart-tools/practice/panel/PracticePanel';
import { replayStore } from '#core/stores/replayStore';
import { classes } from '#ui/classes';

interface OrderSlotProps {
  /** The main chart, beside which the practice panel stands. */
  readonly chart: RefObject<HTMLElement | null>;
  /** The panel for real orders. It stays mounted while it is hidden. */
  readonly children: ReactNode;
}

/** Real orders, or practice while a replay runs: never both, so that nobody takes one for the other. */
export function OrderSlot({ chart, children }: OrderSlotProps) {
  const symbol = useStore(replayStore, ({ active, symbol }) => (active ? symbol : null));
  return (
    <div className={classes('order-slot', symbol !== null && 'latihan')}>
      <div className="order-asli" hidden={symbol !== null}>
        {children}
      </div>
      {symbol !== null && <Practice symbol={symbol} chart={chart} />}
    </div>
  );
}

function Practice({ symbol, chart }: { readonly symbol: string } & Pick<OrderSlotProps, 'chart'>) {
  const [height, setHeight] = useState(0);
  useEffect(() => {
    const observer = new ResizeObserver(([entry]) => entry && setHeight(Math.round(entry.contentRect.height)));
    if (chart.current) observer.observe(chart.current);
    return () => observer.disconnect();
  }, [chart]);
  return <PracticePanel symbol={symbol} tempat="slot" tinggi={height} />;
}
