import { whenUserIsKnown } from '#base/onUserChange';
import { authStore } from '#core/session/authStore';
import { createDrawingList, type DrawingList } from './createDrawingList';
import { onOtherTab } from './otherTabs';

const lists = new Map<string, DrawingList>();

/** What the user has drawn on one pair: one list for all its charts. */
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
  // By hand: a dead session could not say anything.
  if (accessToken === null && endedFor === null && before.accessToken) sayFarewell(before.accessToken);
});
document.addEventListener('visibilitychange', () => {
  // Most pages that are hidden live on, so there is time to ask first.
  for (const list of lists.values()) {
    if (document.hidden) list.saveNow();
    else list.refresh();
  }
});
