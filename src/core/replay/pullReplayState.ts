import { isObject } from '#base/jsonText';
import { withTimeLimit } from '#base/withTimeLimit';
import { getReplayState } from '#core/api/chart';
import { authStore } from '#core/session/authStore';
import { rememberUser } from '#core/session/rememberUser';
import type { ReplayState } from '#records/chart';
import { cloudReplayStore } from './cloudReplayStore';
import { bringPractice } from './practiceCopy';
import { bringReplayDraft } from './readReplayDrafts';

const PATIENCE_MS = 20_000;

/**
 * Stores the service's answer. Data on this device stays, except for older drafts and a wallet that was never traded
 * with.
 */
function applyReplayState(state: Partial<ReplayState>): void {
  const datasets = Array.isArray(state.datasets) ? state.datasets : [];
  cloudReplayStore.setState({ pulled: { ...state, datasets } });
  for (const [id, draft] of Object.entries(state.drafts ?? {})) bringReplayDraft(id, draft);
  bringPractice(state.practice);
}

/**
 * Loads the user's replays and practice account from their other devices. Never fails, since replays work without them.
 */
export async function pullReplayState(): Promise<void> {
  const { accessToken } = authStore.getState();
  if (accessToken === null) return;
  const isStillThere = rememberUser();
  try {
    const answer = await withTimeLimit(PATIENCE_MS, (signal) => getReplayState(accessToken, { signal }));
    if (isStillThere()) applyReplayState(isObject(answer.state) ? answer.state : {});
  } catch (error) {
    console.warn('[replay] what other devices know did not come:', error);
  }
}
