import { withTimeLimit } from '#base/withTimeLimit';
import { saveReplayState } from '#core/api/chart';
import { sendNewest } from '#core/query/sendNewest';
import { authStore } from '#core/session/authStore';
import { rememberUser } from '#core/session/rememberUser';
import type { ReplayState } from '#records/chart';
import { cloudReplayStore } from './cloudReplayStore';
import { practiceToTell } from './practiceCopy';
import { pullReplayState } from './pullReplayState';
import { readReplayDrafts } from './readReplayDrafts';
import { replayDatasetStore } from './replayDatasetStore';

const REPLAY_PUSH_DELAY_MS = 4000;
const PATIENCE_MS = 20_000;

async function buildReplayState(): Promise<ReplayState> {
  const datasets = await replayDatasetStore.list().catch(() => []);
  // If storage is full, or another user's tab has overwritten it, only `pulled` still has these.
  const { pulled } = cloudReplayStore.getState();
  const drafts = { ...pulled?.drafts, ...readReplayDrafts() };
  return { version: 1, datasets, drafts, practice: practiceToTell() ?? pulled?.practice ?? null };
}

/**
 * Replaces the whole state on the service. It is loaded first if necessary: otherwise this device would delete what the
 * user did on another one.
 */
async function pushReplayState(): Promise<void> {
  const isStillThere = rememberUser();
  if (cloudReplayStore.getState().pulled === null) await pullReplayState();
  if (cloudReplayStore.getState().pulled === null) return;
  const state = await buildReplayState();
  const { accessToken } = authStore.getState();
  if (accessToken === null || !isStillThere()) return;
  await withTimeLimit(PATIENCE_MS, (signal) => saveReplayState(accessToken, state, { signal }));
}

const sender = sendNewest(pushReplayState, REPLAY_PUSH_DELAY_MS);

/** Sends the state a few seconds after the last change. After a failure, it is sent with the next change. */
export const scheduleReplayStatePush = sender.later;

/** For changes that must not be lost if the page is closed right after them. */
export function pushReplayStateNow(): void {
  sender.later();
  sender.now();
}
