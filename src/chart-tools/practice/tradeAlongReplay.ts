import { pushReplayStateNow } from '#core/replay/scheduleReplayStatePush';
import { practiceStore } from '#core/stores/practiceStore';
import { replayStore } from '#core/stores/replayStore';

/**
 * Starts a practice session that trades along with the replay until the replay ends. Charts may open, close, or take
 * the replay over from each other meanwhile.
 */
export function tradeAlongReplay(): void {
  if (practiceStore.getState().account) return;

  function follow(): void {
    const { history, cursor } = replayStore.getState();
    const { startSession, syncCursor } = practiceStore.getState();
    if (!practiceStore.getState().account) startSession(cursor);
    syncCursor(cursor, history?.candles ?? []);
  }
  function end(): void {
    stopReplay();
    stopPractice();
    practiceStore.getState().endSession();
    practiceStore.getState().setCursorPrice(0);
    pushReplayStateNow();
  }
  const stopReplay = replayStore.subscribe((now, before) => {
    if (!now.active) end();
    else if (now.cursor !== before.cursor || now.history !== before.history) follow();
  });
  // The wallet was reset. Without a push, the service's wallet would replace an untouched one at the next start.
  const stopPractice = practiceStore.subscribe((now, before) => {
    if (!before.account || now.account) return;
    follow();
    pushReplayStateNow();
  });
  follow();
}
