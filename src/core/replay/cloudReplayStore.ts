import { createStore } from '#base/createStore';
import type { ReplayDatasetSummary, ReplayState } from '#records/chart';

interface CloudReplay {
  /** Null until the service has answered. */
  readonly pulled: Partial<ReplayState> | null;
}

/** The user's replays as the service had them when this page last asked. */
export const cloudReplayStore = createStore<CloudReplay>({ name: 'cloudReplay', perUser: true }, () => ({
  pulled: null,
}));

/** A price history that the user has downloaded, perhaps on another device. */
export function cloudReplayDataset(symbol: string, tf: string): ReplayDatasetSummary | undefined {
  const wanted = symbol.toUpperCase();
  const { datasets = [] } = cloudReplayStore.getState().pulled ?? {};
  return datasets.find((dataset) => dataset.symbol.toUpperCase() === wanted && dataset.tf === tf);
}
