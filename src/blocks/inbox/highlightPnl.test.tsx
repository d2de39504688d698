/*
 * Renders notices to static markup and checks that only the signed figure is wrapped, with the
 * class for gain or loss.
 */
import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import { highlightPnl } from './highlightPnl';

test.each([
  ['BTC — PnL +12.5', 'BTC · PnL <span class="inbox-pnl-pos">+12.5</span>'],
  ['PnL -3 USDT', 'PnL <span class="inbox-pnl-neg">-3</span> USDT'],
])('the result in "%s" is in colour', (text, markup) => {
  expect(renderToStaticMarkup(highlightPnl(text))).toBe(markup);
});
