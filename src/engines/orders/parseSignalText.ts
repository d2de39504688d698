import type { Direction } from '#records/units';
import { nearestSymbolWord, SIGNAL_STOP_WORDS } from './nearestSymbolWord';
import { parseStrictDecimal } from './parseStrictDecimal';

/**
 * The parts of a trading signal that were found in a text. Prices stay as written: "65,000" may be two numbers, and the
 * form refuses those.
 */
export interface SignalFields {
  readonly pair: string | null;
  readonly dir: Direction | null;
  /** Empty, one price, or the lower and the higher end of a range. */
  readonly entries: readonly string[];
  readonly stop: string | null;
  readonly targets: readonly string[];
}

type Part = 'entry' | 'side' | 'stop' | 'target';

// Every repetition has a limit, so that a long paste can't make the search slow.
const BASE = String.raw`((?=\d{0,9}[a-z])[a-z\d]{2,10})`;
const QUOTE = '(?:USDT|USDC|USD|BUSD|FDUSD)';
const DIRECTION = /\b(?:buy|long|short|sell)\b/i;
const PAIR = new RegExp(String.raw`\b${BASE}[ /-]?${QUOTE}\b`, 'gi');
const CASH_TAG = new RegExp(String.raw`(?:^|\s)\$${BASE}\b`, 'i');

/** Indonesian words of a signal, unless they belong to a remark: "minat beli", "yang sudah masuk", "jual sebagian". */
const INDONESIAN =
  /(?<!\b(?:minat|daya|tekanan|aksi|jangan|sudah|udah|lalu|kemudian|yang|kemarin|tadi|telat) )\b(?:beli|jual|entri|masuk|(?:di )?(?:harga|area))\b(?! (?:sebagian|setengah|semua|sisa|lagi))/gi;
const ENGLISH: ReadonlyMap<string, string> = new Map([
  ['beli', 'buy'],
  ['jual', 'sell'],
  ['entri', 'entry'],
  ['masuk', 'entry'],
]);

/** Words before prices, and words that begin another part of the text. */
const LABEL = new RegExp(
  [
    String.raw`\b(?:(?<entry>entry|entries)|(?<side>(?:buy|sell|long|short)[a-z]{0,8})`,
    '(?<stop>sl|cl|(?:stop|cut)(?:[ -]?loss)?)|(?<target>tps?|take[ -]?profits?|targets?)',
    String.raw`lev|leverage|risk|rr)(?![a-z])(?: targets?\b)?`,
  ].join('|'),
  'gi',
);
/** Numbers that only count: the "1)" of a list, also as emoji, the "1:" of "Entry 1: 13.10" and the 1 of "TP1 31". */
const ORDINAL =
  /(?:(?<![\d.,])[1-9](?:[):\]]|\.(?=\s)|\uFE0F?\u20E3)|(?<=[a-z])[1-9](?=[^\da-z.,]))(?=[^\da-z]{0,4}\d)/gi;
/** Replaces an ordinal. */
const NUMBER_SIGN = '№';
/**
 * A single digit right after a label. That of "Close half at TP1" counts, that of "TP5" is the price of a cheap coin.
 */
const MENTION = /^[ (]*[1-9]\)?/;
/**
 * Numbers that are not prices: "20x", "x20", "50%", "4h", "24 hours", "1000PEPE", "(1:2)". "65k" is not removed, so
 * that the form can refuse it.
 */
const NO_PRICE =
  /\b(?:x\d{1,3}\b|\d(?:[\d.,]{0,40}\d)?(?: ?%|(?!k\b)[a-z]\w{0,40}| (?:hours?|days|weeks|jam|hari|minggu)\b(?! (?:ini|depan|\d))))|\(\d{1,2}:\d[\d.]{0,5}\)/gi;
/** A remark behind a price, whose words are no labels: "14 (first target)", "14, move SL to entry", "14 sell 50%". */
const REMARK =
  /(?<=\dk?[^\da-z\n]{0,9})(?:\([^\d\n()]{1,80}\)|(?:move|geser|buy back|sell (?:half|rest|the rest| |$))[^\d\n]{0,80})$/gim;
/** Text between a label and its prices: at most one more word, and "at" or "di". */
const HEAD = /^[^\da-z\n]{0,20}(?:[a-z]{1,24}[^\da-z\n]{0,20})?(?:(?:at|di) )?[^\da-z]{0,40}?(?=\.?\d)/i;
/** Prices of a list. Words between a price and the end of its line are skipped, unless a number follows them. */
const PRICES = /^(?:\.?\d[\d.,]{0,40}k?|[^\da-z]|(?<=\dk?[^\da-z\n]{0,9})[a-z][^\d\n]{0,80}(?=\n[^\n])){1,400}/i;
const LIST_END = /(\d)\n\n[\s\S]*/;
/** A line, and those right below it that have nothing but a price. */
const LINES = /^.*(?:\n[^\da-z\n]{0,20}\.?\d[\d.,]{0,40}k?[^\da-z\n]{0,20}(?=\n)){0,20}/i;
const PRICE = /\.?\d[\d.,]{0,40}k?/gi;
/** The comma of "66000,67000", which are two prices, and the words of "3200 and 3300". */
const BETWEEN_PRICES = /(?<=\d{4}),(?=\d{4})|(?<=[\d.]\d) (?:and|then|to|dan|lalu|sampai|s\/d) (?=\.?\d)/gi;
/** The same words after a sign or a comma, as in "$18, $19, and $20" and "148,4 sampai 150,3". */
const BETWEEN_SIGNS =
  /(?<=([$\d][\d.,]{0,40}\d,?)[ $]{0,2}) (?:and|then|to|dan|lalu|sampai|s\/d) (?=\$?(\d[\d.,]{0,40}))/gi;

/** `anchor` is the position of the side. Null in a greeting, whose words name no coin. */
function symbolIn(text: string, anchor: number | null): string | null {
  // "Take profit USDT" names no coin.
  const pair = [...text.matchAll(PAIR)].find(([, base = '']) => !SIGNAL_STOP_WORDS.has(base.toUpperCase()));
  const base = pair?.[1] ?? CASH_TAG.exec(text)?.[1] ?? (anchor === null ? null : nearestSymbolWord(text, anchor));
  return base ? `${base.toUpperCase().replace(/USDT?$/, '')}USDT` : null;
}

const directionOf = (side: string): Direction => (/^[bl]/i.test(side) ? 'long' : 'short');

const trimmed = (written: string) => written.replace(/^[\s№]+|[\s.,]+$/g, '');

/** A price to compare with others of the same text. "85,000" counts as 85, the lower of its two meanings. */
const leastOf = (price: string) => parseStrictDecimal(price) ?? parseStrictDecimal(price.replace(',', '.')) ?? 0;

/** Whether two numbers may both be prices of a list. "$19, and $50 margin" has only one. */
function areAlike(...numbers: readonly string[]): boolean {
  const values = numbers.map((text) => Number(text.replace(/\$|,(?=\d{3}|$)/g, '').replace(',', '.')));
  return Math.max(...values) <= 2 * Math.min(...values);
}

/** Prices after a label, in the same line or in a list below it. A list of targets may also begin in the same line. */
function pricesAfter(label: string, isTarget: boolean): readonly string[] {
  const [line = ''] = label.split('\n', 1);
  const lines = isTarget ? (LINES.exec(label)?.[0] ?? '') : line;
  const list = /\d/.test(line) ? lines : label.replace(LIST_END, '$1');
  const run = PRICES.exec(list.replace(HEAD, ''))?.[0] ?? '';
  return run.split('\n').flatMap((each) => {
    const prices = [...each.matchAll(PRICE)].map(([price]) => trimmed(price));
    const [first, second] = prices;
    if (!first || !second || !/^[1-9]$/.test(first) || /^\D*\$/.test(label)) return prices;
    // The 1 in "target 1 31" only counts. "Target 1 1.2" may mean one price or two, so it stays whole and the form
    // refuses it.
    const isFar = leastOf(second) > 3 * Number(first);
    return isFar ? prices.slice(1) : [trimmed(each)];
  });
}

/** Reads a signal in English. Its direction may be `known` from elsewhere. */
function readEnglish(message: string, known: Direction | null = null): SignalFields {
  const side = DIRECTION.exec(message);
  const dir = known ?? (side && directionOf(side[0]));
  const text = `${message}\n`
    .replace(/\r\n?/g, '\n')
    .replace(/[^\S\n]+/g, ' ')
    .replace(/ ?\n ?/g, '\n')
    .replace(/\n{3,}/g, '\n\n');
  const plain = text
    .replace(new RegExp(String.raw`${QUOTE}\b`, 'gi'), '')
    .replace(NO_PRICE, '')
    .replace(REMARK, '')
    .replace(ORDINAL, NUMBER_SIGN)
    .replace(BETWEEN_PRICES, ' ')
    .replace(BETWEEN_SIGNS, (words, one: string, other: string) => (areAlike(one, other) ? ' ' : words));

  const labels = [...plain.matchAll(LABEL)];
  const found = labels.map(({ index, 0: label, groups: named }, i) => {
    // "Sell half at 3200" in a long is no entry.
    const groups = named?.side && dir && directionOf(named.side) !== dir ? undefined : named;
    const text = plain.slice(index + label.length, labels[i + 1]?.index);
    const prices = pricesAfter(text, groups?.target !== undefined);
    const mention = /^[1-9]$/.test(prices.join()) && MENTION.exec(text);
    return { groups, prices, isNumbered: text.includes(NUMBER_SIGN), mention: mention && label + mention[0] };
  });
  const sure = found.filter(({ mention, prices }) => !mention && prices.length > 0);
  const lowest = Math.min(...sure.flatMap(({ prices }) => prices.flatMap((price) => leastOf(price) || [])));

  function after(part: Part): readonly (readonly string[])[] {
    const others = sure.filter(({ groups }) => groups?.[part]);
    const count = others.flatMap(({ prices }) => prices).length;
    const isNumbered = others.some((each) => each.isNumbered);
    return found.flatMap(({ groups, prices, mention }) => {
      if (!groups?.[part] || prices.length === 0) return [];
      if (!mention) return [prices];
      const number = Number(prices[0]);
      const mayCount = number <= count;
      const isTooLow = Number.isFinite(lowest) && 3 * number < lowest;
      if (count > 0 && (isTooLow || (isNumbered && mayCount))) return [];
      // A number that may be either stays as written, so that the form refuses it.
      return [isTooLow || mayCount ? [mention] : prices];
    });
  }

  const named = after('entry').flat();
  const ends = [...new Set(named.length > 0 ? named : after('side')[0])].sort((a, b) => leastOf(a) - leastOf(b));
  return {
    pair: symbolIn(text, side?.index ?? (sure.length > 0 ? 0 : null)),
    dir,
    entries: ends.filter((_, i) => i === 0 || i === ends.length - 1),
    stop: after('stop')[0]?.[0] ?? null,
    targets: after('target').flat(),
  };
}

/**
 * Reads a trading signal as people write them. It knows neither exchanges nor market prices, so the result has to be
 * checked. Indonesian words only fill in a side or an entry that is missing otherwise, since they also stand in remarks.
 */
export function parseSignalText(message: string): SignalFields {
  const found = readEnglish(message);
  if (found.dir && found.entries.length > 0) return found;
  const translated = message.replace(INDONESIAN, (word) => ENGLISH.get(word.toLowerCase()) ?? 'at');
  const { pair: nearest, dir, entries } = readEnglish(translated, found.dir);
  // In "ETH bisa beli", the word in capitals is the coin, not the one beside the side.
  const pair = [nearest, found.pair].find((each) => each && message.includes(each.slice(0, -4))) ?? nearest;
  return { ...found, ...(!found.dir && { pair, dir }), ...(found.entries.length === 0 && { entries }) };
}
