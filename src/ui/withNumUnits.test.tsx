/*
 * Renders figures to static HTML, to show that $ and % get a span while other text stays bare.
 */
import { renderToStaticMarkup } from 'react-dom/server';
import { expect, test } from 'vitest';
import { withNumUnits } from './withNumUnits';

const UNIT = (sign: string) => `<span class="num-unit">${sign}</span>`;

test.each([
  ['+$1.25M (2.50%)', `+${UNIT('$')}1.25M (2.50${UNIT('%')})`],
  ['no unit', 'no unit'],
])('only the units of "%s" are set smaller', (text, markup) => {
  expect(renderToStaticMarkup(withNumUnits(text))).toBe(markup);
});
