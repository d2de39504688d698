import { whenUserIsKnown } from '#base/onUserChange';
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

const sayFarewell = () => {
  for (const list of lists.values()) list.sayFarewell();
};
window.addEventListener('pagehide', sayFarewell);
document.addEventListener('visibilitychange', () => {
  if (document.hidden) sayFarewell();
  else for (const list of lists.values()) list.refresh();
});
