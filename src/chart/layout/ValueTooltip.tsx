/*
 * Follows the pointer with a small box of price and time. Each report of the pointer becomes a
 * position inside the measured area, kept in state, so a move renders only this component.
 */
import { type CSSProperties, useEffect, useRef, useState } from 'react';
import { useChartScene } from '#chart/ChartScene';
import { formatChartTime } from '#charting/formatChartTime';
import { formatChartPrice } from '#core/format/chartPrices';
import type { UnixSeconds } from '#records/units';
import './valueTooltip.css';

interface Shown {
  readonly price: number;
  readonly time: UnixSeconds;
  readonly place: CSSProperties;
}

const GAP = 12;
/** Room that the tooltip needs to the right of the pointer and below it, in pixels. */
const ROOM_X = 130;
const ROOM_Y = 48;

/** Price and time beside the pointer. */
export function ValueTooltip() {
  const { host, timeZone } = useChartScene();
  const area = useRef<HTMLDivElement>(null);
  const [shown, setShown] = useState<Shown | null>(null);
  useEffect(
    () =>
      host.onPointer((at) => {
        // Without a price under the pointer the box is hidden.
        if (!area.current || at?.price === undefined) return setShown(null);
        const { clientWidth: width, clientHeight: height } = area.current;
        const { x, y, price, time } = at;
        // In an area 800 px wide, a pointer at 300 puts the box at `left: 312`. At 700 it is past
        // the limit of 670, so the box flips to the other side with `right: 112`.
        const across = x > width - ROOM_X ? { right: width - x + GAP } : { left: x + GAP };
        const down = y > height - ROOM_Y ? { bottom: height - y + GAP } : { top: y + GAP };
        setShown({ price, time, place: { ...across, ...down } });
      }),
    [host],
  );
  // The outer element stays even when nothing is shown, because the pointer handler measures it.
  return (
    <div ref={area} className="value-tooltip">
      {shown && (
        <div style={shown.place}>
          <b>{formatChartPrice(shown.price)}</b>
          {formatChartTime(shown.time, timeZone)}
        </div>
      )}
    </div>
  );
}
