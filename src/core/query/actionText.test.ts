/*
 * Placeholders in translated texts take the given value literally, and a dash stands in when there
 * is none.
 */
import { expect, test } from 'vitest';
import { actionText } from './actionText';

test('values are inserted into a text exactly as they are', () => {
  // `$&` would be expanded if it were passed as a replacement string, and the empty `sym` must
  // stay empty, hence the two spaces.
  expect(actionText('aksiBersama.zonaDibatalkan', { label: '$&{{sym}}', sym: '' })).toBe('$&{{sym}}  dibatalkan');
});

test('a value that the service has left out shows as missing', () => {
  expect(actionText('aksiBersama.pairDitambahWatchlist')).toBe('— ditambahkan ke watchlist');
});
