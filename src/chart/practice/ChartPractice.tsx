import { useEffect } from 'react';
import { useStore } from 'zustand';
import { useChartScene } from '#chart/ChartScene';
import { tradeAlongReplay } from '#chart-tools/practice/tradeAlongReplay';
import { replayStore } from '#core/stores/replayStore';

/** The practice account on a chart that has part in the replay. */
export function ChartPractice() {
  const { slot, props } = useChartScene();
  const isOwner = useStore(replayStore, ({ pemilik }) => pemilik === slot) && !props.embedded;
  useEffect(() => {
    if (isOwner) tradeAlongReplay();
  }, [isOwner]);
  return null;
}
