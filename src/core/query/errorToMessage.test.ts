// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { errorToMessage } from './errorToMessage';

/**
 * Wraps a code in the nested body; without `message` the field is undefined.
 */
const nested = (code: string, message?: string) => ({ detail: { error: { code, message } } });

// Which text wins depends on the code: for `ORDER_REJECTED` the reason given by the service, for
// `BOT_PAUSED` our own. A blank message counts as none, and a bare code without a text is not
// shown to the user, though plain words are.
test.each([
  ['the exchange says why it rejects an order', nested('ORDER_REJECTED', 'Min notional 5 USDT'), 'Min notional 5 USDT'],
  ['it says nothing', nested('ORDER_REJECTED', ' '), 'Order ditolak exchange. Periksa balance + parameter.'],
  [
    'our text beats the words of the service',
    nested('BOT_PAUSED', 'paused'),
    'Bot di-pause. Resume dulu sebelum kirim signal.',
  ],
  ['a code without a text of ours', nested('NEW_CODE', 'Try tomorrow'), 'Try tomorrow'],
  ['a bare code', 'ZONE_INVALID', 'Data zona tidak valid. Periksa bound + lebar zona.'],
  ['a bare code without a text', 'CONSTRUCTOR', 'Gagal'],
  ['plain words', 'Too many requests', 'Too many requests'],
  ['an empty body', '', 'Gagal'],
  ["a gateway's page", '\n<html><h1>502 Bad Gateway</h1></html>', 'Gagal'],
  [
    'the first of several faults',
    {
      detail: [
        { loc: ['body'], msg: 'qty is missing' },
        { loc: [], msg: 'x' },
      ],
    },
    'qty is missing',
  ],
])('%s', (_, detail, text) => {
  // `Gagal` is the fallback passed in, so a row that expects it says that the body held nothing
  // fit to show.
  expect(errorToMessage({ status: 400, detail }, 'Gagal')).toBe(text);
});
