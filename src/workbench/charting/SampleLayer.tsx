/*
 * While switched on, holds three things of the chart host: a bar source, an overlay and a press
 * handler. The effect takes them and its cleanup gives them back, so `isOn` alone decides who
 * drives the chart.
 */
import { useEffect, useState } from 'react';
import { joinStops } from '#base/joinStops';
import type { ChartHost } from '#charting/ChartHost';
import { PutAt } from '#charting/places';
import { Button } from '#ui/Button';

/** Sample of a chart layer: it takes over the bars, steps through them, handles presses and adds controls. */
export function SampleLayer({ host }: { readonly host: ChartHost }) {
  const [isOn, setOn] = useState(false);
  const [said, say] = useState('');

  useEffect(() => {
    if (!isOn) return;
    const { list } = host.bars;
    const source = host.bars.open('replay');
    // Starts in the middle: 101 bars give a cursor of 50.
    let cursor = Math.floor(list.length / 2);
    source.show(list, cursor);
    const cover = host.overlay('trend');
    // The joined stop becomes the effect's cleanup, so it runs on switching off, on another host
    // and on unmount.
    const stop = joinStops(
      host.presses('tool', {
        press(from) {
          // Read once at the press, so the end of the drag is compared with a fixed start; without
          // a `space` it counts as 0.
          const start = host.space?.price(from.y) ?? 0;
          return {
            end: (to, how) => say(`${how} from ${start.toFixed(0)} to ${host.space?.price(to.y).toFixed(0)}`),
          };
        },
        hover: () => 'copy',
        key({ key }) {
          // False leaves other keys unclaimed.
          if (key !== 'ArrowRight') return false;
          source.show(list, ++cursor);
          return true;
        },
      }),
      cover.remove,
      source.close,
    );
    cover.show((g, space) => {
      g.fillStyle = '#f59e0b22';
      g.fillRect(0, 0, space.width, space.height);
    });
    return stop;
  }, [host, isOn]);

  return (
    <PutAt place="toolbar" order={1}>
      <Button aria-pressed={isOn} onClick={() => setOn(!isOn)}>
        Take over
      </Button>
      <output>{said}</output>
    </PutAt>
  );
}
