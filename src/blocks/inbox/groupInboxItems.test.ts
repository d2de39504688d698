/*
 * Checks which notices share a row, and what the row then knows about them.
 */
import { expect, test } from 'vitest';
import type { InboxItem } from '#records/notifications';
import { groupInboxItems } from './groupInboxItems';

/**
 * A read notice, whose fields each case overrides where it must differ.
 */
function notice(id: string, title: string, over: Partial<InboxItem> = {}): InboxItem {
  const read_at = '2026-05-14T07:00:00Z';
  const created_at = read_at;
  return {
    id,
    title,
    category: 'Trading',
    body: 'Ditutup: rugi',
    level: 'info',
    event_key: 'tp',
    read_at,
    created_at,
    ...over,
  };
}

test('neighbouring notices of one kind become one row, and a different notice in between begins a new one', () => {
  const groups = groupInboxItems([
    notice('1', 'TP: BTCUSDT'),
    notice('2', 'TP: ETHUSDT', { read_at: null }),
    notice('3', 'TP : 2 posisi', { body: 'Ditutup: untung', meta: { symbol: 'BTCUSDT' } }),
    notice('4', 'TP: BTCUSDT', { category: 'Bots' }),
    notice('5', 'TP: BTCUSDT', { body: 'Sebagian' }),
    notice('6', 'TP: BTCUSDT'),
  ]);
  // The first three differ just after the colon, so they join. The fourth differs in category and
  // the fifth in body. The sixth equals the first but is no neighbour of it.
  expect(groups.map(({ uid, ids, count }) => [uid, ids.join(), count])).toEqual([
    ['1', '1,2,3', 3],
    ['4', '4', 1],
    ['5', '5', 1],
    ['6', '6', 1],
  ]);
  // One unread notice marks the group, and the repeated BTCUSDT is listed once.
  expect(groups[0]).toMatchObject({ anyUnread: true, symbols: ['BTCUSDT', 'ETHUSDT'] });
  expect(groups[1]?.anyUnread).toBe(false);
});
