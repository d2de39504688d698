import { isRecent } from '#base/isRecent';
import { askUntilListsChange } from './askUntilListsChange';
import { settlingStore } from './settlingStore';

const FOLLOW_MS = 30_000;

/**
 * After a reload nothing reports the outcome of an order any more. Its provisional row stays for half a minute, while
 * the lists are refetched: without the row the user might buy twice.
 */
export async function followKeptRows(): Promise<void> {
  const { settling, settlingOrders, removeSettlingById } = settlingStore.getState();
  const rows = [...settling, ...settlingOrders];
  const isYoung = rows.some(({ created_at }) => isRecent(Date.parse(created_at), FOLLOW_MS));
  if (isYoung) await askUntilListsChange(() => false);
  for (const { id } of rows) removeSettlingById(id);
}
