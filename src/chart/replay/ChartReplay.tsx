import { useLayoutEffect, useState } from 'react';
import { useStore } from 'zustand';
import { useChartScene } from '#chart/ChartScene';
import { replayPolicyQuery } from '#core/data/zones';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { replayStore } from '#core/stores/replayStore';
import { FollowReplay } from './FollowReplay';
import { OwnReplay } from './OwnReplay';
import { ReplayLock } from './ReplayLock';
import { StartReplay } from './StartReplay';

/** This chart's part in the page's only replay: it starts, owns or follows the replay, or is locked out. */
export function ChartReplay() {
  const { pair, code, slot } = useChartScene();
  const isEnabled = useServiceQuery(replayPolicyQuery()).data?.enabled === true;
  const owner = useStore(replayStore, ({ owner }) => owner);
  const symbol = useStore(replayStore, ({ symbol }) => symbol);
  const history = useStore(replayStore, (state) => state.history);
  const isHere = slot !== 'form';

  // Bars of one pair must never be shown under another pair's name.
  useLayoutEffect(() => {
    const { owner, symbol, exit } = replayStore.getState();
    if (isHere && owner === slot && symbol !== pair.sym) exit();
  }, [isHere, slot, pair.sym]);

  const [hadReplay, setHadReplay] = useState(false);
  if (owner === slot && !hadReplay) setHadReplay(true);

  if (!isHere) return null;
  if (!owner || !history) return isEnabled && <StartReplay key={`${pair.sym} ${code}`} isAgain={hadReplay} />;
  if (symbol !== pair.sym) return owner === slot ? null : <ReplayLock />;
  return owner === slot ? <OwnReplay history={history} /> : <FollowReplay key={code} />;
}
