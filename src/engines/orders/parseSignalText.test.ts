/*
 * Feeds whole trading signals to the parser and compares everything that it returns. The first
 * table pairs a text with just the fields that should be found, and the rest is filled in from an
 * empty result, so a row also fails if the parser finds too much. Its rows go from plain signals
 * to Indonesian wording, remarks, list numbers and prices with two possible readings. The second
 * table puts long noise before a stop, and checks both that the stop is found and that the search
 * ends in time.
 */
import { expect, test } from 'vitest';
import { parseSignalText, type SignalFields } from './parseSignalText';

/**
 * What the parser returns for a text without a signal, such as the greeting about BTC below.
 * Missing entries and targets are empty lists, while the other missing fields are null.
 */
const nothing: SignalFields = { pair: null, dir: null, entries: [], stop: null, targets: [] };
/**
 * Spread this first in a row: the short AVAX signal sets `dir` after it, and would be expected as
 * a long the other way round.
 */
const AVAX = { pair: 'AVAXUSDT', dir: 'long' } as const;
const LINK = { pair: 'LINKUSDT', dir: 'long' } as const;

// Prices are compared as text, so "12.80" must keep its zero and "65,000" its comma. Entries come
// lowest first, whatever their order in the signal. Several rows differ only in whether a small
// number can be a price. In "TP 1 31", 31 is more than three times 1, so the 1 only counts; in "tp
// 1 1.3" it may be either, and the whole text stays. Likewise "close half at TP1" adds nothing
// beside AVAX prices near 18, but stays as "TP1" beside SUI prices near 2.
test.each<[string, Partial<SignalFields>]>([
  [
    'BTCUSDT LONG\nEntry 65000 - 64000\nSL 63000\nTP1 66000\nTP2 67000',
    { pair: 'BTCUSDT', dir: 'long', entries: ['64000', '65000'], stop: '63000', targets: ['66000', '67000'] },
  ],
  [
    'ETH short entry: 3000 sl: 3100 tp: 2900',
    { pair: 'ETHUSDT', dir: 'short', entries: ['3000'], stop: '3100', targets: ['2900'] },
  ],
  ['$SOL buy 150', { pair: 'SOLUSDT', dir: 'long', entries: ['150'] }],
  ['BTC/USD long 65000', { pair: 'BTCUSDT', dir: 'long', entries: ['65000'] }],
  ['XYZW SELL ABC', { pair: 'XYZWUSDT', dir: 'short' }],
  ['#DOGE-USDC short zone @ 0.2–0.21', { pair: 'DOGEUSDT', dir: 'short', entries: ['0.2', '0.21'] }],
  [
    'sol buy limit 150\nTPs:\n110\n120 $\n130\n\n140',
    { pair: 'SOLUSDT', dir: 'long', entries: ['150'], targets: ['110', '120', '130'] },
  ],
  ['SOL long 150 TP66000 sl149.', { pair: 'SOLUSDT', dir: 'long', entries: ['150'], stop: '149', targets: ['66000'] }],
  ['BTC long entry 65000 USDT sl 64000 USDT', { pair: 'BTCUSDT', dir: 'long', entries: ['65000'], stop: '64000' }],
  ['ETH buy 3000, take profit USDT 3100', { pair: 'ETHUSDT', dir: 'long', entries: ['3000'], targets: ['3100'] }],
  // Indonesian words, which also stand in remarks.
  [
    'Sinyal hari ini\nJUAL ETH di harga 3150\nTP 3000\nCut loss: 3200',
    { pair: 'ETHUSDT', dir: 'short', entries: ['3150'], stop: '3200', targets: ['3000'] },
  ],
  ['Posisi: BELI LINK\nEntri 13 - 12.8', { ...LINK, entries: ['12.8', '13'] }],
  ['SHORT masuk 3150 ETH', { pair: 'ETHUSDT', dir: 'short', entries: ['3150'] }],
  ['Minat beli melemah. JUAL ETH 3100', { pair: 'ETHUSDT', dir: 'short', entries: ['3100'] }],
  ['LINK long, yang sudah masuk di 13 tahan. TP 14 lalu jual sebagian', { ...LINK, targets: ['14'] }],
  ['LINK long sekarang, yang masuk di 12 tahan. TP 14 dan 15', { ...LINK, targets: ['14', '15'] }],
  ['LINK bisa beli 12.8 sampai 13, CL 12', { ...LINK, entries: ['12.8', '13'], stop: '12' }],
  ['LINK buy $13 to $12.8, TP $14, $15, and $16', { ...LINK, entries: ['12.8', '13'], targets: ['14', '15', '16'] }],
  ['LINK long 12,8 sampai 13,1, TP 14,5, and 5 people', { ...LINK, entries: ['12,8', '13,1'], targets: ['14,5'] }],
  ['LINK long $13, and $50 margin, TP $980, then $1,000', { ...LINK, entries: ['13'], targets: ['980', '1,000'] }],
  ['TON long TP $3 and $4', { pair: 'TONUSDT', dir: 'long', targets: ['3', '4'] }],

  // Words for the other side name no entry.
  ['LINK long\nEntry: market\nTP 14\nSell half at 13.8', { ...LINK, targets: ['14'] }],
  ['Buyers wait at 3000. SHORT ETH 3100', { pair: 'ETHUSDT', dir: 'short', entries: ['3100'] }],
  ['Good morning, BTC is at 85,000', {}],
  [' \n ', {}],

  // A price that may be two numbers stays as written, so that the form can refuse it.
  [
    'BTC long Entry: 65,000 SL: 114,500. TP: 0,5 / 66k',
    { pair: 'BTCUSDT', dir: 'long', entries: ['65,000'], stop: '114,500', targets: ['0,5', '66k'] },
  ],
  ['AVAX long entry 1 - 1.2, tp 1 1.3', { ...AVAX, entries: ['1 - 1.2'], targets: ['1 1.3'] }],

  // Numbers that count targets, percentages and the like are not prices.
  [
    'LINKUSDT LONG 20x\nEntry 1: 13.10\nEntry 2: 12.80\nStop Loss: 12\nTargets:\n1) 13.95\n2. 14.20 (5%)\n3️⃣ 15',
    { ...LINK, entries: ['12.80', '13.10'], stop: '12', targets: ['13.95', '14.20', '15'] },
  ],
  [
    'LINK long\nLeverage: 10\nEntry Targets:\n1 - 13\n\nTake-Profit Targets:\n1 14\n2 15\n\nStop Targets:\n1) 12',
    { ...LINK, entries: ['13'], stop: '12', targets: ['14', '15'] },
  ],
  ['XRP long 1.55 TP 1.60 SL 1.5', { pair: 'XRPUSDT', dir: 'long', entries: ['1.55'], stop: '1.5', targets: ['1.60'] }],
  [
    'BTC sell at 119000, TP 121000 122500 125000',
    { pair: 'BTCUSDT', dir: 'short', entries: ['119000'], targets: ['121000', '122500', '125000'] },
  ],
  [
    'AVAX short\nEntry: 18.9\nSL 19.5\nTP1 18.51\nTP2 18.13\nClose half at TP1. If entry 2 is not filled, wait.',
    { ...AVAX, dir: 'short', entries: ['18.9'], stop: '19.5', targets: ['18.51', '18.13'] },
  ],
  [
    'SUI long 1.9 SL1.8 TP 2.1 2.3, close half at TP1',
    { pair: 'SUIUSDT', dir: 'long', entries: ['1.9'], stop: '1.8', targets: ['2.1', '2.3', 'TP1'] },
  ],
  [
    'LINK long 13 SL 12\nTargets:\n14 (40%, move SL to entry)\n15 USDT close half\n16k rest\n24 hours valid',
    { ...LINK, entries: ['13'], stop: '12', targets: ['14', '15', '16k'] },
  ],
  [
    'LINK long 13 hari ini, SL 12 day low\nTargets:\n14, move SL to entry\n15 sell half\n16',
    { ...LINK, entries: ['13'], stop: '12', targets: ['14', '15', '16'] },
  ],
  ['LINK long 13\nTargets:\n14 half\n15 rest, or 12\n16', { ...LINK, entries: ['13'], targets: ['14', '15'] }],
  ['LINK long 13\nTargets:\n14 half\n\n20 people have joined', { ...LINK, entries: ['13'], targets: ['14'] }],
  [
    'LINK long 13\nTP: 14\n• 15 $\n16 (rest)\n20 people have joined',
    { ...LINK, entries: ['13'], targets: ['14', '15', '16'] },
  ],
  ['LINK long 13\nTP: 14\n12 stop loss', { ...LINK, entries: ['13'], targets: ['14'] }],
  ['LINK 13.5 now, buy zone\n12.8 - 13', { ...LINK, entries: ['12.8', '13'] }],
  ['TON long entry 4 TP5 SL3', { pair: 'TONUSDT', dir: 'long', entries: ['4'], stop: '3', targets: ['5'] }],
  ['AVAX long because RSI 30, TP 1 31 TP2 5.2 TP 3: 33', { ...AVAX, targets: ['31', '5.2', '33'] }],
])('%s', (text, found) => {
  // A field that a row leaves out must be empty, not just ignored: "$SOL buy 150" also fails if a
  // stop or a target turns up.
  expect(parseSignalText(text)).toEqual({ ...nothing, ...found });
});

// Pieces that the patterns begin to match but can't finish: labels without a price, loose
// separators, blank lines, a bare currency and a range without its end. Repeated, they make a
// pattern without limits try a great many splits.
test.each(['long', 'entry ', 'tp ', 'tp\n', 'sl:', '.', '1,', ' \n', 'USD', '$A', 'entry 1 - '])(
  'a signal is found behind ten thousand characters of "%s"',
  (noise) => {
    const begin = performance.now();
    // `repeat` drops the fraction of its count: "entry " has 6 characters and comes 1666 times,
    // which makes 9996. The blank line keeps "SL" a word of its own, since it would be no label
    // right behind "long". Labels in the noise have no price and are passed over, so the first
    // stop is the real one.
    expect(parseSignalText(`${noise.repeat(10_000 / noise.length)}\n\nSL 63000`).stop).toBe('63000');
    // A search that backtracks takes minutes here, on any machine.
    expect(performance.now() - begin).toBeLessThan(5_000);
  },
);
