/*
 * Checks three readings of a bot's record: its present state, which of its brakes have no effect,
 * and which side a signal filter looks at. Bots are built from the sample records with a few
 * fields replaced, so each row names just what matters for its result.
 */
import { expect, test } from 'vitest';
import type { WireDcaBot } from '#records/dcaBots';
import type { WireGridBot } from '#records/gridBots';
import { botStateOf } from './botStateOf';
import { brakeOffFlags } from './brakeOffFlags';
import type { ExchangeCapital } from './capitalByExchange';
import { toDcaBot } from './DcaBot';
import { toGridBot } from './GridBot';
import { wireDca, wireGrid } from './sampleBots';
import { filterChoice } from './signalFilterChoices';

const NOW = Date.parse('2026-05-14T12:00:00Z');
const grid = (over: Partial<WireGridBot> = {}) => toGridBot({ ...wireGrid, ...over }, NOW);
const dca = (over: Partial<WireDcaBot> = {}) => toDcaBot({ ...wireDca, ...over }, NOW);

/**
 * The whole equity is committed to a running grid, so a DCA bot on this exchange finds nothing
 * free for its first buy.
 */
const FULL: ExchangeCapital = {
  exchange: 'bybit',
  equity: 100,
  committed: 100,
  free: 0,
  pairs: [{ pair: 'ETHUSDT', kind: 'grid', committed: 100, running: true }],
  slot: 'single_or_manual',
  takesNewBots: true,
  dualWallet: false,
};
const filtered = { signal_filters: ['rsi_signal'] };

// The rows follow the order of the checks in botStateOf: status comes before the armed entry, an
// open deal before missing money, and missing money before filters. With 0.5 coins held, the bot
// is active although nothing is free.
test.each([
  ['pending', 'a new bot', grid({ status: 'pending_activation' })],
  ['active', 'a grid', grid()],
  ['armed', 'a grid before its entry price', grid({ entry_armed: true })],
  ['paused', 'the same when it is paused', grid({ entry_armed: true, status: 'paused' })],
  ['paused', 'an ended bot', dca({ status: 'terminated' })],
  ['active', 'a bot in a deal', dca({ holdings: '0.5', ...filtered })],
  ['margin', 'a bot that others leave no money', dca(filtered)],
  ['filter', 'the same on another exchange', dca({ exchange: 'okx', ...filtered })],
  ['active', 'one without filters', dca({ exchange: 'okx' })],
])('%s is the state of %s', (state, _, bot) => expect(botStateOf(bot, [FULL])).toBe(state));

// The expected pairs are ddOff and dailyOff, in the order in which brakeOffFlags returns them. In
// the last row the limit of 50 dollars does not count, because the mode is "pct" and no percentage
// is set.
test.each([
  ['both brakes', { max_dd_action: 'pause', max_dd_pct: '0' }, [true, true]],
  ['no brake', { max_dd_pct: '15', daily_loss_limit: '50' }, [false, false]],
  ['the brake for drawdowns', { max_dd_action: 'off', max_dd_pct: '15', daily_loss_limit: '50' }, [true, false]],
  ['the brake for daily losses', { daily_loss_mode: 'pct', daily_loss_limit: '50' }, [false, true]],
] as const)('%s is off with %o', (_, brakes, off) => expect(Object.values(brakeOffFlags(grid(brakes)))).toEqual(off));

// Where the setting is missing or not a known choice, the bot's direction decides: "sideways" on a
// short gives "down".
test.each([
  ['adx_signal', { adx_signal: { direction: 'any' } }, false, 'any'],
  ['adx_signal', { adx_signal: { direction: 'sideways' } }, true, 'down'],
  ['zone_filter', { zone_filter: { preset: 'balanced' } }, false, 'demand'],
  ['macd_signal', {}, true, 'below'],
  ['bb_filter', { bb_filter: { depth: 'at_lower' } }, false, null],
])('%s, set to %o and short: %s, looks at %s', (filter, params, isShort, side) =>
  expect(filterChoice(params, filter, isShort)).toBe(side),
);
