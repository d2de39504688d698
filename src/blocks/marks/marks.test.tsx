// @vitest-environment happy-dom
import { act } from 'react';
import { expect, test } from 'vitest';
import { draw } from '#base/draw';
import { CoinIcon } from './CoinIcon';
import { ExchangeLogo } from './ExchangeLogo';

const picture = () => document.querySelector('img');
const asked = () => picture()?.getAttribute('src');
/**
 * Plays the browser's part in loading an image. `act` applies the state change before the next
 * line looks at the page.
 */
const fire = (event: 'load' | 'error') => act(() => picture()?.dispatchEvent(new Event(event)));

test('extensions of a logo are tried in turn, and the one found is requested first from then on', async () => {
  const { show } = await draw(<ExchangeLogo slug="bybit" />);
  expect(asked()).toBe('/exchange-logos/bybit.svg');
  // Two errors move the index from 0 (svg) to 2 (jpeg), and the load then stores 2 for this slug.
  fire('error');
  fire('error');
  fire('load');
  await show(<ExchangeLogo slug="kucoin" />);
  expect(asked()).toBe('/exchange-logos/kucoin.svg');
  // The other slug in between has unmounted this logo, so its extension can only come from the
  // module's cache.
  await show(<ExchangeLogo slug="bybit" />);
  expect(asked()).toBe('/exchange-logos/bybit.jpeg');
});

test.each([
  ['◎', undefined],
  ['🏦', '🏦'],
])('an exchange without a logo shows the emoji %s', async (shown, emoji) => {
  const { page } = await draw(<ExchangeLogo slug="nobody" emoji={emoji} />);
  // One error for each extension. After the fourth no extension is left, and the emoji takes the
  // image's place.
  for (let ending = 0; ending < 4; ending += 1) fire('error');
  expect(picture()).toBeNull();
  expect(page.textContent).toBe(shown);
});

test('a coin without an icon shows its initial, and the next coin in its place its own icon', async () => {
  const { page, show } = await draw(<CoinIcon symbol="QQQUSDT" />);
  fire('error');
  expect(page.textContent).toBe('Q');
  // The component stays mounted and still remembers the slug that failed. As this slug is another,
  // its image is tried.
  await show(<CoinIcon symbol="1000PEPEUSDT" />);
  expect(asked()).toBe('/coin-icons/pepe.png');
  await show(<CoinIcon symbol={null} />);
  expect(page.textContent).toBe('?');
});
