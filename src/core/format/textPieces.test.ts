/*
 * Checks how a text is split into pieces, so that units and profits can be styled apart from the
 * rest.
 */
import { expect, test } from 'vitest';
import { numUnitPieces, pnlPieces } from './textPieces';

test.each([
  ['$1.25M', ['[$]', '1.25M']],
  ['+2.50%', ['+2.50', '[%]']],
  ['no unit', ['no unit']],
  ['', []],
])('the units of "%s" are set apart', (text, pieces) => {
  expect(numUnitPieces(text).map(({ text, kind }) => (kind === 'unit' ? `[${text}]` : text))).toEqual(pieces);
});

// Just the first signed figure after "PnL" is set apart, an unsigned one is not, and a spaced dash
// becomes a middle dot.
test.each([
  ['BTC closed — PnL +12.5', ['plain: BTC closed · PnL ', 'gain: +12.5']],
  ['PnL  -1,204.10 USDT, PnL +3', ['plain: PnL  ', 'loss: -1,204.10', 'plain:  USDT, PnL +3']],
  ['PnL 12', ['plain: PnL 12']],
  ['well-known — dash', ['plain: well-known · dash']],
])('the profit in "%s" is set apart', (text, pieces) => {
  expect(pnlPieces(text).map(({ text, kind }) => `${kind}: ${text}`)).toEqual(pieces);
});
