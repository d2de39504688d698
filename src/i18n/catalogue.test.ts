/*
 * Checks look-ups, plural forms, start-up and language switches of the catalogue against two tiny
 * dictionaries. The catalogue keeps its state in module variables and starts as soon as it is
 * imported, so `startCatalogue` imports a fresh copy for each test case, after the mocks are in
 * place. `fetchEnglish` decides when and whether the English texts arrive, which lets a test fail
 * or delay the loading.
 */
import { beforeEach, expect, test, vi } from 'vitest';

const INDONESIAN = {
  bots: { halted: '{{count}} bot berhenti', 's1.title': 'Mulai', state: { on: 'Jalan' }, empty: '', note: 'Catatan' },
  trade: { added: '{{sym}} ditambahkan' },
};
const ENGLISH = { bots: { halted_one: '{{count}} bot stopped', halted_other: '{{count}} bots stopped', note: 'Note' } };

/** Takes the place of loading the English texts. */
const fetchEnglish = vi.fn<() => Promise<object>>();

/**
 * Sets up the stored language before the import, because the catalogue reads it while it starts.
 * `doMock` is not hoisted, unlike `mock`, so its factories can use `storedLanguage`. Waiting for
 * `i18nReady` means that a test begins with the start-up finished.
 */
async function startCatalogue(storedLanguage: string | null = null) {
  vi.resetModules();
  vi.doMock('#base/safeStorage', () => ({ safeGetItem: () => storedLanguage }));
  vi.doMock('./id', () => ({ ID_DICTIONARY: INDONESIAN }));
  // Runs only when the catalogue imports English, so calls of `fetchEnglish` show whether English
  // was asked for, and its rejection makes that import fail.
  vi.doMock('./en', async () => ({ EN_DICTIONARY: await fetchEnglish() }));
  const catalogue = await import('./catalogue');
  await catalogue.i18nReady;
  return catalogue;
}

beforeEach(() => {
  // The reset also drops the call count and the pending or failing answers that an earlier test
  // has set.
  fetchEnglish.mockReset().mockResolvedValue(ENGLISH);
});

// Covers both ways through `translate`: a row with `count` goes through `t`, the others through
// the cached text and `fillIn`. A missing key and a key of a group both come back as the key
// itself, while an empty text stays empty. `sym: null` fills in nothing, but no `sym` at all
// leaves `{{sym}}` standing. The last row shows that `$t(...)` and markup in a value are neither
// resolved nor escaped.
test.each([
  ['bots.state.on', undefined, 'Jalan'],
  ['bots.s1.title', undefined, 'Mulai'],
  ['bots.empty', undefined, ''],
  ['bots.unknown', undefined, 'bots.unknown'],
  ['bots.state', undefined, 'bots.state'],
  ['bots.halted', { count: 1 }, '1 bot berhenti'],
  ['trade.added', undefined, '{{sym}} ditambahkan'],
  ['trade.added', { sym: null }, ' ditambahkan'],
  ['trade.added', { sym: '$t(bots.note) <b>&amp;' }, '$t(bots.note) <b>&amp; ditambahkan'],
])('the key %s with the values %o gives "%s"', async (key, values, text) => {
  const { translate } = await startCatalogue();
  expect(translate(key, values)).toBe(text);
});

test('English has plural forms, and uses the Indonesian text where its own is missing', async () => {
  const { translate, translateCode } = await startCatalogue('en');
  // In English only 1 takes the `_one` form, so 0 reads "0 bots stopped".
  expect([0, 1, 3].map((count) => translate('bots.halted', { count }))).toEqual([
    '0 bots stopped',
    '1 bot stopped',
    '3 bots stopped',
  ]);
  expect(translate('bots.state.on')).toBe('Jalan');
  expect(translateCode('bots.state.PAUSED', 'PAUSED')).toBe('PAUSED');
  // `bots.state` is a group and not a text, so the fallback is given just as for an unknown code.
  expect(translateCode('bots.state', 'state')).toBe('state');
});

test('English is loaded only if the stored language is exactly "en"', async () => {
  const { currentLanguage } = await startCatalogue('en-US');
  expect(currentLanguage()).toBe('id');
  expect(fetchEnglish).not.toHaveBeenCalled();
});

test('the application starts in Indonesian when English cannot be fetched, and a later switch tries again', async () => {
  // Only the first load fails. The next one gets the answer set in `beforeEach`, and it is asked
  // for because a failed load leaves `englishLoaded` false.
  fetchEnglish.mockRejectedValueOnce(new TypeError('Failed to fetch'));
  const { currentLanguage, switchLanguage, translate } = await startCatalogue('en');
  expect(currentLanguage()).toBe('id');

  await switchLanguage('en');
  expect(translate('bots.note')).toBe('Note');
});

test('of overlapping language switches the last one wins, whichever ends first', async () => {
  let arrive = () => {};
  // The promise stays open until `arrive` is called, so the test decides that English comes after
  // the switch back to Indonesian.
  fetchEnglish.mockReturnValue(
    new Promise((resolve) => {
      arrive = () => resolve(ENGLISH);
    }),
  );
  const { currentLanguage, switchLanguage } = await startCatalogue();

  // Not awaited on purpose: this switch takes number 1 and hangs on the import, then the switch to
  // `id` takes number 2. When English arrives, 1 is no longer the last number, so the language is
  // left alone.
  const slow = switchLanguage('en');
  await switchLanguage('id');
  arrive();
  await slow;
  expect(currentLanguage()).toBe('id');
});
