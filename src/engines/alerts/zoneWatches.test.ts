/*
 * Covers both sides of a zone watch: finding an existing one for a band, and building the request
 * for a new one. Both accept bounds in any order and as text or numbers.
 */
import { expect, test } from 'vitest';
import type { ZoneWatch } from '#records/alerts';
import { findActiveZoneWatch } from './findActiveZoneWatch';
import { zoneWatchBody } from './zoneWatchBody';

/**
 * Pair and exchange are in the opposite case to what the code compares with, so a match proves
 * that case is ignored.
 */
const watch: ZoneWatch = {
  id: 'w1',
  pair: 'btcusdt',
  exchange: 'BYBIT',
  zone_low: '100',
  zone_high: '105',
  events: { approach: true, touch_near: true, touch_far: false },
  enabled: true,
  status: 'active',
  fire_count: 0,
  created_at: '2026-05-14T00:00:00Z',
  armed_from: null,
  created_price: null,
  buffer_pct: null,
  buffer_effective_pct: null,
  source: 'manual',
  expires_at: null,
};
/**
 * The bounds are reversed, and 100.05 is within 0.05 percent of the watch's 100. No exchange is
 * named, so the main one applies.
 */
const band = { pair: 'BTCUSDT', low: 105, high: '100.05' };

// The lower bound 100.2 is about 0.15 percent away from 100.05, which is too far.
test.each([
  ['is active', watch, true],
  ['does not say how it is', { ...watch, status: null, exchange: null }, true],
  ['has fired', { ...watch, status: 'fired' }, false],
  ['looks at another exchange', { ...watch, exchange: 'okx' }, false],
  ['looks at another band', { ...watch, zone_low: 100.2 }, false],
])('only an active watch of the same exchange and band is found: one that %s', (_, candidate, covers) => {
  expect(findActiveZoneWatch([candidate], band)).toBe(covers ? candidate : null);
});

const wanted = { pair: 'btcusdt', exchange: 'OKX', low: '105', high: 100, source: 'detected' } as const;

test('the request for a watch has its bounds in order and its names as the service writes them', () => {
  expect(zoneWatchBody({ ...wanted, sourceRef: 'sys_1' })).toEqual({
    pair: 'BTCUSDT',
    exchange: 'okx',
    zone_low: '100',
    zone_high: '105',
    source: 'detected',
    source_ref: 'sys_1',
  });
  expect(zoneWatchBody({ ...wanted, exchange: '' })).toMatchObject({ exchange: 'bybit', source_ref: null });
});

// "100.0" is the same number as the other bound, so that band has no height.
test.each([100, '100.0', 0, -5, '', 'x', null, undefined])('no watch is requested for a band from 100 to %j', (low) => {
  expect(zoneWatchBody({ ...wanted, low })).toBeNull();
});
