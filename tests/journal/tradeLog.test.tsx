/*
 * Shows the trade log with chosen trades and checks reviews, order, sums, tags, pictures and
 * export against the service. Most tests take the newest trade from the service, prepare its
 * stored review or a failing answer, and only then show the log and open the trade. What is typed
 * becomes a draft, which must neither overwrite untouched answers nor reach another user.
 */
import { expect, onTestFinished, test, vi } from 'vitest';
import { queryClient } from '#core/query/queryClient';
import { authStore } from '#core/session/authStore';
import { signInAs } from '#core/session/fakeSession';
import { datedLog } from '#journal/figures/datedLog';
import type { JournalPeriod } from '#journal/figures/days';
import { TradeLogCard } from '#journal/trades/TradeLogCard';
import type { JournalTrade } from '#records/journal';
import { sampleTrade } from '#records/sampleTrade';
import { screenTest } from '#tests/screenTest';

const { show, press, restHand, type, value, see, text, told, control, call } = screenTest();

/**
 * 420 minutes are seven hours, the offset of Jakarta from UTC.
 */
const ALL_TIME = 'period=all-time&tz_offset_min=420';
/**
 * A fixed day, so that the dates in the log and the name of the exported file do not depend on
 * when the tests run.
 */
const TODAY = '2026-12-31';

/** The newest trade of all time. */
async function newest(): Promise<JournalTrade> {
  const { entries } = await call(`GET /journal/log?${ALL_TIME}`);
  // The service lists trades from old to new, so the newest is the last.
  return entries.at(-1);
}
const reviewOf = ({ id }: JournalTrade) => `/journal/trade-review/${id}`;

interface LogProps {
  readonly of: readonly JournalTrade[];
  readonly period?: JournalPeriod;
}

const Log = ({ of: trades, period = 'all-time' }: LogProps) => (
  <TradeLogCard
    entries={datedLog(trades, period, TODAY)}
    isLoading={false}
    isOfBots={false}
    exportDate={TODAY}
    exportPeriod={period}
  />
);
/**
 * The button is a toggle: pressing it for an opened trade closes it again, which some tests use to
 * leave a draft behind.
 */
const open = ({ pair, time }: JournalTrade) => press(`Details of ${pair}, 2026-${time}`);

test('a review keeps its stored answers, even if text was typed before they could be loaded', async () => {
  const trade = await newest();
  await call(`PATCH ${reviewOf(trade)}`, { custom_tags: ['news'], plan_followed: 'no' });
  // Both answers fail twice, so that the form has to admit it does not know the stored review or
  // the pictures.
  await control({ do: 'answer', method: 'GET', path: reviewOf(trade), status: 503, times: 2, body: {} });
  await control({ do: 'answer', method: 'GET', path: '/journal/trade-reviews/*', status: 503, times: 2, body: {} });
  await show(<Log of={[trade]} />);
  await open(trade);
  await type('Lesson', 'Wait for the close.');
  await see(() => expect(text()).toContain('What you saved before could not be loaded'));
  await see(() => expect(text()).toContain('Pictures could not be loaded'));
  await press('Save review');
  await see(async () => expect(await call(`GET ${reviewOf(trade)}`)).toMatchObject({ lesson: 'Wait for the close.' }));
  // The tags and the plan answer were never loaded into the form. They survive only if the save
  // sends nothing but the lesson.
  expect(await call(`GET ${reviewOf(trade)}`)).toMatchObject({ custom_tags: ['news'], plan_followed: 'no' });
  await see(() => expect(text()).toContain('news ×'));
});

test('newer answers of another device are offered field by field, emptied ones included', async () => {
  const trade = await newest();
  await call(`PATCH ${reviewOf(trade)}`, { custom_tags: ['news'], mistake_tags: ['fomo'], lesson: 'Wait.' });
  await show(<Log of={[trade]} />);
  await open(trade);
  await see(() => expect(value('Lesson')).toBe('Wait.'));
  // From here the draft differs from the stored review in three fields: no tags, a second mistake
  // besides fomo, and a longer lesson.
  await press('news ×');
  await press('Too large');
  await type('Lesson', 'Wait for the close.');
  await open(trade);
  // Stands for another device that changes the same three fields while the trade is closed here,
  // and empties the lesson.
  await call(`PATCH ${reviewOf(trade)}`, { custom_tags: ['news', 'london'], mistake_tags: ['revenge'], lesson: '' });
  await queryClient.invalidateQueries({ queryKey: ['journal', 'trade-review'] });
  await open(trade);
  // One notice for each field in conflict. The emptied lesson counts as an answer too.
  await see(() => expect(text().match(/Something else is stored here/g)).toHaveLength(3));
  expect(text()).toContain('Stored: “news, london”');
  await press('Use that Tags');
  await press('Use that Lesson');
  await press('Save review');
  // Tags and lesson were taken over from the stored review, the lesson as an empty text. The
  // mistakes were not, so the user's own list replaces “revenge”.
  await see(async () =>
    expect(await call(`GET ${reviewOf(trade)}`)).toMatchObject({
      custom_tags: ['news', 'london'],
      mistake_tags: ['fomo', 'oversize'],
      lesson: '',
    }),
  );
});

test('a trade without a review can be reviewed', async () => {
  const trade = await newest();
  // The lists are null and not empty, and choosing a mistake has to work from there.
  const body = { mistake_tags: null, custom_tags: null, lesson: null };
  await control({ do: 'answer', method: 'GET', path: reviewOf(trade), status: 200, body });
  await show(<Log of={[trade]} />);
  await open(trade);
  await press('Too large');
  await see(() => expect(text()).toContain('0/10'));
});

test('an unsaved review is there when its trade is opened again, also after another sign-in, but not for another user', async () => {
  const trade = await newest();
  const { accessToken, user, setSession, clear } = authStore.getState();
  await show(<Log of={[trade]} />);
  await open(trade);
  await type('Lesson', 'Half a thought');
  await open(trade);
  await see(() => expect(text()).not.toContain('Half a thought'));
  // The star after the time marks a closed trade that has an unsaved review.
  expect(text()).toContain(`${trade.time}*`);
  clear();
  // Signing in again with the same user must bring the draft back, so signing out may not delete
  // it.
  if (accessToken && user) setSession(accessToken, user);
  await open(trade);
  await see(() => expect(value('Lesson')).toBe('Half a thought'));
  // The trade is still open on the screen while the user changes, so the field itself has to
  // empty.
  signInAs('somebody else');
  await see(() => expect(value('Lesson')).toBe(''));
});

test('the log of a week has the newest trade first, also over New Year, and leaves open trades out of its sum', async () => {
  // Ordered by the text of their times, December 31 would count as the newest. The year has to be
  // taken into account to put January first.
  const trades = [
    { ...sampleTrade, id: 'old', time: '12-31 23:50', pnl: -20, outcome: 'loss', r_multiple: -0.2 },
    { ...sampleTrade, id: 'new', time: '01-01 00:10', pnl: 30 },
    { ...sampleTrade, id: 'open', time: '01-02 08:00', pnl: 500, outcome: 'open', r_multiple: null },
  ];
  await show(<Log of={trades} period="weekly" />);
  // The base of the pair follows the time directly in the text of a row, so the lookahead skips
  // times shown elsewhere.
  const times = () => text().match(/\d\d-\d\d \d\d:\d\d(?=BTC)/g);
  expect(times()).toEqual(['01-02 08:00', '01-01 00:10', '12-31 23:50']);
  // 30 − 20 = 10. The open trade's 500 is left out, though its row is listed.
  expect(text()).toContain('Net PnL · +$10.00');
  // The label of the filter runs into its count, here one loss.
  await press('Losses1');
  await see(() => expect(times()).toEqual(['12-31 23:50']));
  expect(text()).toContain('1 of 3');
  expect(text()).toContain('Net PnL · −$20.00');
});

test('trades closed in the same minute are sorted by time too', async () => {
  const trades = ['BTC', 'ETH'].map((base) => ({ ...sampleTrade, id: base, time: '08:15', base }));
  await show(<Log of={trades} period="daily" />);
  const listed = () => text().match(/(?<=08:15)(BTC|ETH)/g);
  // The times are equal, so the order in the list decides: the later entry counts as newer and
  // comes first. Pressing “Time” has to turn this round as well.
  expect(listed()).toEqual(['ETH', 'BTC']);
  await press('Time');
  expect(listed()).toEqual(['BTC', 'ETH']);
});

// Plain objects inherit a property called constructor, so a lookup by tag name could find it where
// no tag exists. The other name begins like a spreadsheet formula and must be kept as typed.
test.each(['constructor', '=1+1'])('a tag may be called %s', async (name) => {
  const trade = await newest();
  await show(<Log of={[trade]} />);
  await open(trade);
  await press('+ Tag');
  await type('Find or create a tag', name);
  await press(`Create “${name}”`);
  await press(`${name} ×`);
  await press('+ Tag');
  // Searching in capitals must offer the tag just removed in its own spelling, not a second one.
  await type('Find or create a tag', name.toUpperCase());
  await press(name);
  await press('Save review');
  await see(() => expect(text()).toContain('Saved'));
  const { by_custom_tag: groups } = await call(`GET /journal/summary?${ALL_TIME}`);
  expect(Object.keys(groups)).toContain(name);
});

test('a refused picture leaves its caption in the field', async () => {
  const trade = await newest();
  await show(<Log of={[trade]} />);
  await open(trade);
  await type('Caption for the next picture', 'Too early');
  const drop = (name: string, type: string, size = 9) => {
    const files = [new File([new Uint8Array(size)], name, { type })];
    const dropped = new Event('drop', { bubbles: true, cancelable: true });
    // A plain event has no dataTransfer, so one is attached with the two properties given here.
    document.querySelector('.file-drop')?.dispatchEvent(Object.assign(dropped, { dataTransfer: { types: [], files } }));
  };
  drop('entry.gif', 'image/gif');
  await see(() => expect(text()).toContain('Only PNG, JPG and WebP'));
  // One byte above the limit: 2 × 1,048,576 + 1 = 2,097,153.
  drop('entry.png', 'image/png', 2 * 1024 ** 2 + 1);
  await see(() => expect(text()).toContain('larger than 2 MB'));
  // Wrong type and size are reported next to the field and raise no message.
  expect(told()).toEqual([]);
  // This file only claims to be a picture.
  drop('entry.png', 'image/png');
  // Type and size pass this time, so the refusal comes as a message, and the earlier hint about
  // the size has to disappear.
  await see(() => expect(told()).toHaveLength(1));
  expect(text()).not.toContain('larger');
  await see(() => expect(value('Caption for the next picture')).toBe('Too early'));
});

test('the name of an exported file has its date and period, and a failed export is reported', async () => {
  const saved: string[] = [];
  // Keeps the name of the download instead of following the link. It has to be a function and not
  // an arrow, as it reads the clicked link from this.
  vi.spyOn(HTMLAnchorElement.prototype, 'click').mockImplementation(function (this: HTMLAnchorElement) {
    saved.push(this.download);
  });
  vi.spyOn(console, 'error').mockImplementation(() => {});
  // Registered before the first check, so the mocks are removed even if the test fails.
  onTestFinished(() => {
    vi.restoreAllMocks();
  });
  await show(<Log of={[await newest()]} />);
  await control({ do: 'answer', method: 'GET', path: '/journal/export', status: 500, body: {} });
  await press('Export period');
  await see(() => expect(told()).toEqual(['The trades could not be exported. Try again in a moment.']));
  await restHand();
  await press('Export period');
  // A second press while the first export runs may find no button to press, which is why its error
  // is ignored. Only one file may be saved.
  await press('Export period').catch(() => {});
  await see(() => expect(saved).toEqual([`journal-${TODAY}-all-time.csv`]));
});
