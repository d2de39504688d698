/*
 * Checks how a message is split around its profit.
 */
import { expect, test } from 'vitest';
import { pnlPieces } from './pnlPieces';

// An amount without plus or minus stays plain, as does a second profit. Hyphens inside words are
// not dashes, so "well-known" is kept.
test.each([
  ['BTC closed — PnL +12.5', ['plain: BTC closed · PnL ', 'gain: +12.5']],
  ['PnL  -1,204.10 USDT, PnL +3', ['plain: PnL  ', 'loss: -1,204.10', 'plain:  USDT, PnL +3']],
  ['PnL 12', ['plain: PnL 12']],
  [null, ['plain: ']],
  ['well-known — dash', ['plain: well-known · dash']],
])('only a signed profit in "%s" is set apart', (text, pieces) => {
  expect(pnlPieces(text).map(({ text, kind }) => `${kind}: ${text}`)).toEqual(pieces);
});
