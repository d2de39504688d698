// @vitest-environment happy-dom
import { act, type ReactNode } from 'react';
import { createRoot } from 'react-dom/client';
import { beforeEach, expect, test, vi } from 'vitest';
import { CoinIcon } from './CoinIcon';
import { ExchangeLogo } from './ExchangeLogo';

const page = document.createElement('div');
const root = createRoot(page);
const show = (content: ReactNode) => act(() => root.render(content));
const picture = () => page.querySelector('img');
const asked = () => picture()?.getAttribute('src');
const tell = (event: 'load' | 'error') => act(() => picture()?.dispatchEvent(new Event(event)));

beforeEach(() => {
  vi.stubGlobal('IS_REACT_ACT_ENVIRONMENT', true);
  show(null);
});

test('a logo is looked for by its endings, and the one found is asked for first from then on', () => {
  show(<ExchangeLogo slug="bybit" />);
  expect(asked()).toBe('/exchange-logos/bybit.svg');
  tell('error');
  tell('error');
  tell('load');
  show(<ExchangeLogo slug="kucoin" />);
  expect(asked()).toBe('/exchange-logos/kucoin.svg');
  show(<ExchangeLogo slug="bybit" />);
  expect(asked()).toBe('/exchange-logos/bybit.jpeg');
});

test.each([
  ['◎', undefined],
  ['🏦', '🏦'],
])('an exchange without a logo shows %s', (shown, emoji) => {
  show(<ExchangeLogo slug="nobody" emoji={emoji} />);
  for (let ending = 0; ending < 4; ending += 1) tell('error');
  expect(picture()).toBeNull();
  expect(page.textContent).toBe(shown);
});

test('a coin without an icon shows its initial, and the next coin in its place its own icon', () => {
  show(<CoinIcon symbol="QQQUSDT" />);
  tell('error');
  expect(page.textContent).toBe('Q');
  show(<CoinIcon symbol="1000PEPEUSDT" />);
  expect(asked()).toBe('/coin-icons/pepe.png');
  show(<CoinIcon symbol={null} />);
  expect(page.textContent).toBe('?');
});
