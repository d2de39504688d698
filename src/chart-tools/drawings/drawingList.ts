import { whenUserIsKnown } from '#base/onUserChange';
import { authStore } from '#core/session/authStore';
import { createDrawingList, type DrawingList } from './createDrawingList';
import { onOtherTab } from './otherTabs';

const lists = new Map<string, DrawingList>();

/** The user's drawings on one pair: one list for all its charts. */
export function drawingList(symbol: string): DrawingList {
  const known = lists.get(symbol);
  if (known) return known;
  const list = createDrawingList(symbol);
  lists.set(symbol, list);
  return list;
}

onOtherTab((symbol) => lists.get(symbol)?.refresh());

let owner: string | undefined;
whenUserIsKnown((id) => {
  if (owner !== undefined && owner !== id) for (const list of lists.values()) list.forget();
  owner = id;
});

const sayFarewell = (token?: string) => {
  for (const list of lists.values()) list.sayFarewell(token);
};
window.addEventListener('pagehide', () => sayFarewell());
authStore.subscribe(({ accessToken, endedFor }, before) => {
  // Only when the user signs out: a session that has ended can't save anything.
  if (accessToken === null && endedFor === null && before.accessToken) sayFarewell(before.accessToken);
});
document.addEventListener('visibilitychange', () => {
  // Most hidden pages live on, so there is time to load the list first.
  for (const list of lists.values()) {
    if (document.hidden) list.saveNow();
    else list.refresh();
  }
});
