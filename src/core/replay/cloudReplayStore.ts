import { createStore } from '#base/createStore';
import type { ReplayDatasetSummary, ReplayState } from '#records/chart';

interface CloudReplay {
  /** Null while the service has not answered yet. */
  readonly pulled: Partial<ReplayState> | null;
}

/** What the service keeps of the user's replays, as it was when it was last asked in the life of this page. */
export const cloudReplayStore = createStore<CloudReplay>({ name: 'cloudReplay', perUser: true }, () => ({
  pulled: null,
}));

/** A history that the user has downloaded, perhaps on another device. */
export function cloudReplayDataset(symbol: string, tf: string): ReplayDatasetSummary | undefined {
  const wanted = symbol.toUpperCase();
  const { datasets = [] } = cloudReplayStore.getState().pulled ?? {};
  return datasets.find((dataset) => dataset.symbol.toUpperCase() === wanted && dataset.tf === tf);
}
