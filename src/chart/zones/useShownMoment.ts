import { useEffect, useState } from 'react';
import type { Bars } from '#charting/Bars';
import { toMs, type UnixMs } from '#records/units';

const SETTLE_MS = 250;

/** Time that a replay shows; undefined while the chart is live. Changes at most four times a second. */
export function useShownMoment(bars: Bars): UnixMs | undefined {
  const [moment, setMoment] = useState<UnixMs>();
  useEffect(() => {
    let timer: ReturnType<typeof setTimeout> | undefined;
    function read() {
      timer = undefined;
      const last = bars.origin === 'live' ? undefined : bars.list.at(-1);
      setMoment(last && toMs(last.time));
    }
    function follow() {
      if (bars.origin === 'live') {
        clearTimeout(timer);
        read();
      } else timer ??= setTimeout(read, SETTLE_MS);
    }
    follow();
    const stop = bars.onChange(follow);
    return () => {
      stop();
      clearTimeout(timer);
    };
  }, [bars]);
  return moment;
}
