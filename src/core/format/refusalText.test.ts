/*
 * Passes hand-made errors to `refusalText` and matches the Indonesian sentence that comes back.
 * The rows of the first test run through its order of preference: our own text for a code, the
 * words of the service, then the bare code or a general sentence. The second test adds a fallback
 * from the caller, which replaces the general sentences but not a text for a known code.
 */
import { expect, test } from 'vitest';
import { refusalText } from './refusalText';

/**
 * Nests the error as the service sends it. "Ditolak" is the default message, so a row that expects
 * it proves that our own text was passed over.
 */
const refusal = (code: string | null, details?: object, message = 'Ditolak') => ({
  status: 422,
  detail: { detail: { error: { code, message, details } } },
});
/**
 * Strings and numbers are mixed because figures arrive as both. `risk_pct` is a share, so 0.015
 * reads 1.5%, and names ending in `_usdt` get two decimals: 20.126 reads $20.13.
 */
const risk = { risk_pct: 0.015, req_qty: '0.00123', max_qty: 0.00004, cap_risk_usdt: 15, req_risk_usdt: 20.126 };

test.each([
  ['our text beats the words of the service', refusal('BOT_PAUSED'), /^Trading sedang dijeda\. Lanjutkan dulu/],
  ['the exchange says why it rejects an order', refusal('ORDER_REJECTED', {}, 'ab not enough'), 'ab not enough'],
  ['it says nothing', refusal('ORDER_REJECTED', {}, ' '), /^Order ditolak exchange/],
  ['a code without a text', refusal('SOMETHING_NEW'), 'Ditolak'],
  ['one that is called like what every object has', { status: 400, detail: 'CONSTRUCTOR' }, 'CONSTRUCTOR'],
  [
    'figures, a share among them',
    refusal('RISK_CAP_EXCEEDED', risk),
    'Risiko seluruh posisi, $20.13, melewati batas 1.5% ($15). Dekatkan stop loss, atau kecilkan order dari 0.00123 ke 0.00004.',
  ],
  ['a figure is missing', refusal('RISK_CAP_EXCEEDED', { ...risk, max_qty: null }), 'Ditolak'],
  [
    'a stop on the wrong side',
    refusal('SL_DIRECTION_INVALID', { direction: 'short', entry: 84_000, sl: '83500.5' }),
    'Stop loss 83,500.5 harus di atas entry 84,000 untuk Short.',
  ],
  [
    'the balance lies elsewhere',
    refusal('RCB_BLOCK'),
    'Saldo di Gate masih 0. Di Gate, pindahkan USDT ke akun Futures.',
  ],
  ['an exchange that is down, as the service tells', { ...refusal('EXCHANGE_ERROR'), status: 502 }, /^Komunikasi/],
  ['too many requests', { status: 429, detail: '' }, /^Terlalu banyak/],
  ['nothing that could be read', { status: 404, detail: { a: {} } }, 'Permintaan ditolak (kode 404).'],
  ['a gateway', { status: 502, detail: '<h1>Bad gateway</h1>' }, /MUNGKIN tetap berjalan/],
  ['no network', new TypeError('Failed to fetch'), /MUNGKIN tetap berjalan/],
])('the user is told the best known reason: %s', (_, error, text) => {
  expect(refusalText(error, { exchange: 'gateio' })).toMatch(text);
});

test('without a reason, the text of the caller is shown', () => {
  const context = { fallback: 'Gagal dimuat.' };
  for (const error of [
    { status: 400, detail: 'FOO_BAR' },
    { status: 400, detail: {} },
    { status: 503, detail: '' },
    new TypeError('Failed to fetch'),
  ]) {
    // "FOO_BAR" is read as a code without words, so the fallback wins over it. Without a fallback
    // the code itself would be shown, as with "CONSTRUCTOR" above.
    expect(refusalText(error, context)).toBe('Gagal dimuat.');
  }
  expect(refusalText(refusal('RCB_BLOCK'), context)).toMatch(/^Saldo di exchange masih 0\. Pindahkan USDT/);
});
