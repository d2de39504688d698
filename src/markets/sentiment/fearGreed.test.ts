/*
 * Pins down how an answer becomes a Fear & Greed reading: the edges of the tones, the lookup of
 * labels and the cases that count as unknown.
 */
import { expect, test } from 'vitest';
import type { MarketSentiment } from '#records/market';
import { readFearGreed } from './fearGreed';

const read = (data: MarketSentiment, isError = false) => readFearGreed({ data, isError });

test.each([
  [39, 'bear'],
  [40, 'warn'],
  [60, 'warn'],
  [61, 'bull'],
])('a Fear & Greed index of %i has the tone "%s"', (fear_greed, tone) => expect(read({ fear_greed }).tone).toBe(tone));

// Case and outer spaces do not matter, but the double space inside the second label does: it
// matches no key and is shown as sent. An index of 0 still counts as known.
test.each([
  ['EXTREME FEAR ', 'Sangat takut'],
  ['Extreme  fear', 'Extreme  fear'],
  [null, 'Netral'],
])('the label %j is shown as "%s"', (fear_greed_label, label) => {
  expect(read({ fear_greed: 0, fear_greed_label })).toMatchObject({ isKnown: true, label });
});

test('after an error or without a value, the Fear & Greed index is unknown', () => {
  const unknown = { isKnown: false, value: 50, label: '—' };
  expect(read({ fear_greed: 70 }, true)).toMatchObject(unknown);
  expect(read({ fear_greed: 70, data_source: 'loading' })).toMatchObject(unknown);
  expect(read({ fear_greed: null })).toMatchObject(unknown);
});
