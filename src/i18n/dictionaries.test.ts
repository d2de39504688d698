/*
 * Compares the two dictionaries with each other and with the source code. Both are flattened by
 * `textsOf` into dotted keys, and the tests then look for missing keys, differing placeholders or
 * tags, untranslated texts and addresses of hosts. The last test reads the sources as plain text
 * and searches them for keys, so it finds only keys that are written in a form its patterns know.
 */
import { expect, test } from 'vitest';
import { EN_DICTIONARY } from './en';
import { ID_DICTIONARY } from './id';

/** Keys of texts that are the same in both languages on purpose. */
const SAME_ON_PURPOSE: readonly string[] = [
  'botDetail.kpi.dca.nextBuy',
  'botDetail.kpi.dca.nextBuyShort',
  'botDetail.protect.dca.dailyLossLabel',
  'breaker.maxDdLabel',
  'breaker.capLockLabel',
  'dangerPanel.pauseCardTitle',
  'dangerPanel.pauseFieldLabel',
  'dcaList.nextBuy.manual',
  'dcaList.nextBuy.manualShort',
];

interface Text {
  /** Without the ending of a plural form. */
  readonly key: string;
  readonly text: string;
}

/**
 * Walks the nested groups and joins their names with dots. The ending `_one` or `_other` is cut
 * off, so `halted_one` and `halted_other` give two entries with the same key `halted`, which match
 * a single Indonesian `halted`.
 */
function textsOf(node: object, path: readonly string[] = []): readonly Text[] {
  return Object.entries(node).flatMap(([name, value]) =>
    typeof value === 'string'
      ? [{ key: [...path, name].join('.').replace(/_(one|other)$/, ''), text: value }]
      : textsOf(value, [...path, name]),
  );
}

const indonesian = new Map(textsOf(ID_DICTIONARY).map(({ key, text }) => [key, text]));
const english = textsOf(EN_DICTIONARY);

/**
 * Each marker counts once and the order is levelled by sorting, since a translation may move or
 * repeat them: "{{n}} <b>x</b>" gives "</b> <b> {{n}}". A text without markers gives an empty
 * string.
 */
const markersOf = (text: string) => [...new Set(text.match(/\{\{\w+\}\}|<\/?\w+>/g))].sort().join(' ');
/**
 * Markers are taken out first, so that the name of a placeholder doesn't count as a word.
 */
const wordsOf = (text: string) => text.replace(/\{\{\w+\}\}|<\/?\w+>/g, ' ').match(/\p{L}+/gu) ?? [];

test('both languages have the same keys', () => {
  expect(new Set(english.map(({ key }) => key))).toEqual(new Set(indonesian.keys()));
});

test('both texts of a key have the same placeholders and tags', () => {
  const differing = english.filter(({ key, text }) => markersOf(text) !== markersOf(indonesian.get(key) ?? ''));
  expect(differing).toEqual([]);
});

test('no text was left untranslated', () => {
  // Texts of one or two words may well be equal in both languages, so only those with three or
  // more are reported.
  const same = english.filter(({ key, text }) => text === indonesian.get(key) && wordsOf(text).length >= 3);
  // Compares the order too: a new exception has to stand where the English dictionary has it, and
  // a key whose texts now differ has to leave the list.
  expect(same.map(({ key }) => key)).toEqual(SAME_ON_PURPOSE);
});

test('no text names a host, because the build decides where the website is', () => {
  const texts = [...english.map(({ text }) => text), ...indonesian.values()];
  expect(texts.filter((text) => /https?:\/\/\w/.test(text))).toEqual([]);
});

test('every key that the code uses has a text', () => {
  const sources = import.meta.glob<string>(['/src/**/*.{ts,tsx}', '!/src/i18n/**', '!**/*.test.*'], {
    query: '?raw',
    import: 'default',
    eager: true,
  });
  // Keys are the arguments of look-ups, and all strings that begin like a key, since many keys stand in tables.
  const namespaces = Object.keys(ID_DICTIONARY).join('|');
  // The group `rest` matches when a template string goes on with `${`. From
  // t(`bots.state.${code}`) the key is then only the beginning `bots.state.`. The third pattern
  // needs a known namespace in front, otherwise any dotted string would be taken for a key.
  const patterns = [
    /\b(?:t|translate|translateOr|translateCode)\(\s*['"`](?<key>\w+\.[\w.]*)(?<rest>\$\{)?/g,
    /<RichText\b[^>]*?\btext="(?<key>[^"]+)"/g,
    new RegExp(`['"\`](?<key>(?:${namespaces})\\.[\\w.]+)(?:['"\`]|(?<rest>\\$\\{))`, 'g'),
  ];
  const keys = [...indonesian.keys()];
  // A beginning is known if at least one key starts with it, so a wrong ending that is made at run
  // time is not noticed here.
  const isKnown = (key: string, isBeginning: boolean) =>
    isBeginning ? keys.some((known) => known.startsWith(key)) : indonesian.has(key);

  const missing = Object.entries(sources).flatMap(([file, source]) =>
    patterns
      .flatMap((pattern) => [...source.matchAll(pattern)])
      .filter(({ groups }) => !isKnown(groups?.key ?? '', groups?.rest !== undefined))
      .map(({ groups }) => `${file}: ${groups?.key}`),
  );
  // One key can be found by several patterns or several times in a file, so repeated entries are
  // dropped before the comparison.
  expect([...new Set(missing)]).toEqual([]);
});
