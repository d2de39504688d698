/*
 * Checks which text the user gets for refusals with a code, for bare statuses and for errors
 * without a response.
 */
import { expect, test } from 'vitest';
import { orderErrorMessage } from './orderErrorMessage';

/**
 * The inner `detail` belongs to the body of the response, and the outer one to the error that
 * carries it.
 */
const refusal = (code: string | null, details?: object, message = 'Ditolak') => ({
  status: 422,
  detail: { detail: { error: { code, message, details } } },
});

// A missing safe leverage reads "?", and a risk of 0.015 reads 1.5%. A code without a text is
// added to the service's own words.
test.each([
  [
    'the balance lies elsewhere',
    refusal('RCB_BLOCK'),
    'Saldo di Gate masih 0. Di Gate, pindahkan USDT ke akun Futures.',
  ],
  ['the exchange has said why', refusal('ORDER_REJECTED', {}, 'ab not enough'), 'ab not enough'],
  ['a code without a text', refusal('SOMETHING_NEW'), 'Ditolak (SOMETHING_NEW)'],
  ['a code with a text', refusal('SL_REQUIRED'), 'Stop loss wajib diisi.'],
  [
    'too much leverage',
    refusal('SAFE_LEVERAGE_EXCEEDED', { req_leverage: 10 }),
    'Leverage 10× melewati batas aman ?×. Turunkan leverage atau dekatkan stop loss.',
  ],
  [
    'too much risk',
    refusal('RISK_CAP_EXCEEDED', { risk_pct: 0.015, req_qty: '2', max_qty: 1.5, cap_risk_usdt: 15, req_risk_usdt: 20 }),
    'Risiko melewati batas 1.5%: $20, paling banyak $15. Kecilkan ukuran dari 2 ke 1.5.',
  ],
  ['a gateway', { status: 502, detail: 'Bad gateway' }, /^Server sedang bermasalah/],
  ['too many requests', { status: 429, detail: '' }, /^Terlalu banyak/],
  ['another refusal', { status: 404, detail: {} }, 'Permintaan ditolak (kode 404).'],
  ['no network', new TypeError('Failed to fetch'), 'Failed to fetch'],
  ['nothing at all', undefined, 'Unknown error'],
])('%s', (_, error, text) => {
  // A plain text passes if the message contains it; the patterns check only how a message begins.
  expect(orderErrorMessage(error, 'gateio')).toMatch(text);
});
