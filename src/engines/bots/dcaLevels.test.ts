/*
 * Checks which averaging orders count as still to come once the price is 94, for ladders sent by
 * the service and for calculated ones.
 */
import { expect, test } from 'vitest';
import type { WireDcaBot } from '#records/dcaBots';
import { toDcaBot } from './DcaBot';
import { averagingLeft, dealLadder, nextLevel } from './dcaLevels';
import { wireDca } from './sampleBots';

/**
 * Margins are 10, 20 and 40, and only the order at 98 is placed. At 94 the one at 95 has been
 * passed, so a paused bot has 20 + 40 = 60 left and a running one 40.
 */
const sent = [98, 95, 90.5].map((trigger_price, index) => ({
  so_index: index + 1,
  trigger_price,
  margin_usd: 10 * 2 ** index,
  placed: index === 0,
}));

test.each<[string, Partial<WireDcaBot>, number | undefined, number | null]>([
  ['still to come for a paused bot if the service says so', { so_ladder_live: sent, status: 'paused' }, 95, 60],
  ['not expected of a running bot, for which it was too small', { so_ladder_live: sent }, 90.5, 40],
  ['not expected if the service has none', { so_ladder_live: [] }, undefined, null],
  ['taken as filled in a calculated ladder', { status: 'paused' }, 90.5, 40],
])('an averaging order that the price has passed is %s', (_, change, next, left) => {
  const bot = toDcaBot({ ...wireDca, avg_entry_usd: 100, ...change }, 0);
  const ladder = dealLadder(bot);
  expect([nextLevel(ladder, 94, bot)?.price, averagingLeft(ladder, 94, bot)]).toEqual([next, left]);
});
