import { expect, test } from 'vitest';
import { actionText } from './actionText';
import { registerTranslator } from './translateOr';

test('values are inserted into a text exactly as they are', () => {
  expect(actionText('aksiBersama.zonaDibatalkan', { label: '$&{{sym}}', sym: '' })).toBe('$&{{sym}}  dibatalkan');
});

test('a value that the service has left out shows as missing', () => {
  expect(actionText('aksiBersama.pairDitambahWatchlist')).toBe('— ditambahkan ke watchlist');
});

test('the built-in text is used if the catalogue has none', () => {
  const own = 'Order dibatalkan';
  const answers = [
    () => 'Order cancelled',
    (key: string) => key,
    () => '',
    () => {
      throw new Error('not loaded');
    },
  ];
  const texts = answers.map((translate) => {
    registerTranslator(translate);
    return actionText('aksiUang.orderDibatalkan');
  });
  expect(texts).toEqual(['Order cancelled', own, own, own]);
});
