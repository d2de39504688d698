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
  // Where storage is full, or another user's tab has written to it, what came from the service is only there.
  const { pulled } = cloudReplayStore.getState();
  const drafts = { ...pulled?.drafts, ...readReplayDrafts() };
  return { version: 1, datasets, drafts, practice: practiceToTell() ?? pulled?.practice ?? null };
}

/**
 * The whole state replaces the one that the service has. A device that does not know that one yet would wipe out what
 * the user did on another.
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

const sender = sendNewest(pushReplayState, { afterMs: REPLAY_PUSH_DELAY_MS });

/** Tells the service a few seconds after the last change. What fails goes along with the next change. */
export const scheduleReplayStatePush = sender.later;

/** For what must not be lost when the page is closed right after it. */
export function pushReplayStateNow(): void {
  sender.later();
  sender.now();
}
