/*
 * Renders the parts of the plan page and compares what they show with what the service has stored.
 * Notes are put in place through call, while control makes the next answers late, failing or
 * empty, which has to happen before a component is shown or a button is pressed. The tests for
 * notes share one path, that of today, and the recurring rule is that a save changes only what the
 * user touched.
 */
import { expect, test } from 'vitest';
import { todayInTimeZone } from '#core/format/timeZone';
import { queryClient } from '#core/query/queryClient';
import JournalPage from '#journal/JournalPage';
import { DailyReflectionCard } from '#journal/plan/DailyReflectionCard';
import { PlaybookManager } from '#journal/plan/PlaybookManager';
import { PreTradingChecklist } from '#journal/plan/PreTradingChecklist';
import type { ChecklistItem, Playbook } from '#records/journal';
import { screenTest } from '#tests/screenTest';

const { show, press, type, value, see, text, control, call } = screenTest();

const today = todayInTimeZone();
const NOTE = `/journal/notes/${today}`;

const stored = () => call(`GET ${NOTE}`);
/**
 * A ticked step in its stored form. The time of the tick is left null, as these tests compare only
 * the ids.
 */
const step = (id: string) => ({ id, checked: true, checked_at: null });
async function ticked(): Promise<readonly string[]> {
  const { structured } = await stored();
  // Returns the ids of the ticked steps in stored order. A note without structured answers or
  // without a checklist gives an empty list.
  return (structured?.pretrading_checklist ?? []).flatMap(({ id, checked }: ChecklistItem) => (checked ? [id] : []));
}
/**
 * Finds a checkbox by part of its label. The error makes see try again until the step has been
 * drawn, so callers can ask for it right after show.
 */
const box = (name: string) =>
  see(() => {
    const label = [...document.querySelectorAll('label')].find((each) => each.textContent?.includes(name));
    const input = label?.querySelector('input');
    if (!input) throw new Error(`There is no step “${name}”`);
    return input;
  });

test('one press saves answers and free text, even if typed before the note has loaded, and changes nothing else', async () => {
  const before = { lesson: 'Wait', mood_pre: 'rested', pretrading_checklist: [step('mood_ok')] };
  await call(`PATCH ${NOTE}`, { text: 'Calm', structured: before });
  // The delay leaves time to type into a field while the note is still on its way.
  await control({ do: 'answer', method: 'GET', path: NOTE, delayMs: 300 });
  await show(<DailyReflectionCard date={today} />);
  await type('What worked', 'Half size');
  expect(value('Lesson')).toBe('');
  await see(() => expect(value('Lesson')).toBe('Wait'));
  expect(value('What worked')).toBe('Half size');
  // This answer is stored as chosen, so pressing it once more clears it. That is why mood_pre is
  // expected to be null below.
  await press('Rested');
  await press('Free text');
  await type('Free text', 'Calm, then not');
  await press('Save');
  await see(() => expect(text()).toMatch(/Saved \d\d:\d\d/));
  // Lesson and the checklist were not touched and must come back as they were. A save that sent
  // the form as it stood before loading would have emptied them.
  expect(await stored()).toMatchObject({
    text: 'Calm, then not',
    structured: { ...before, mood_pre: null, what_worked: 'Half size' },
  });
});

test('text that was typed while the note was loading is not saved before the stored words are shown beside it', async () => {
  await call(`PATCH ${NOTE}`, { structured: { lesson: 'Wait' } });
  await control({ do: 'answer', method: 'GET', path: NOTE, delayMs: 600 });
  await show(<DailyReflectionCard date={today} />);
  await type('Lesson', 'Sleep');
  const save = () => document.querySelector<HTMLButtonElement>('button[type="submit"]');
  // Saving now would replace a stored lesson the user has not seen. The button stays disabled
  // until the answer arrives and “Wait” appears next to the typed “Sleep”.
  expect(save()?.disabled).toBe(true);
  await see(() => expect(text()).toContain('Wait'));
  expect(value('Lesson')).toBe('Sleep');
  await press('Save');
  await see(async () => expect(await stored()).toMatchObject({ structured: { lesson: 'Sleep' } }));
});

test('writing in a note that could not be loaded does not overwrite what is stored', async () => {
  await call(`PATCH ${NOTE}`, { structured: { lesson: 'Wait' } });
  // Loading it fails again after the save.
  await control({ do: 'answer', method: 'GET', path: NOTE, status: 503, times: 4, body: {} });
  await show(<DailyReflectionCard date={today} />);
  await see(() => expect(text()).toContain('could not be loaded'));
  await type('What worked', 'Patience');
  await press('Save');
  await see(() => expect(text()).toContain('Saved'));
  // The stored lesson was never shown, yet it must survive, so the save may send only the field
  // that was written.
  await see(async () =>
    expect(await stored()).toMatchObject({ structured: { lesson: 'Wait', what_worked: 'Patience' } }),
  );
});

test('a day without a stored note can be written about', async () => {
  // Both parts of the note are null here, not empty, and the form must still open and save.
  await control({ do: 'answer', method: 'GET', path: NOTE, status: 200, body: { text: null, structured: null } });
  await show(<DailyReflectionCard date={today} />);
  await press('Free text');
  await type('Free text', 'Calm');
  await press('Save');
  await see(async () => expect(await stored()).toMatchObject({ text: 'Calm' }));
});

test('each day keeps its own text, and shows the plan from the day before', async () => {
  // The journal takes its period from the address, so this has to be set before the page is shown.
  window.history.replaceState(null, '', '/?jperiod=plan');
  await show(<JournalPage onNav={() => {}} />);
  await type('Plan for tomorrow', 'London hours only');
  await press('Next');
  await see(() => expect(value('Plan for tomorrow')).toBe(''));
  // The text of the page has no gaps between elements, so the plan follows its heading directly.
  // The next day already shows the draft and marks it as not saved.
  expect(text()).toMatch(/Planned on .* · Not saved yetLondon hours only/);
  await press('Previous');
  await see(() => expect(value('Plan for tomorrow')).toBe('London hours only'));
  await press('Save');
  await see(() => expect(text()).toContain('Saved'));
  await press('Next');
  // The pattern allows no dot between the heading and the plan, so it matches only once “· Not
  // saved yet” is gone.
  await see(() => expect(text()).toMatch(/Planned on [^·]*London hours only/));
  // On the following day the checklist is folded up, and its steps can be read but not ticked.
  await press('Before you trade (0/7) Show');
  expect((await box('Mood')).getAttribute('aria-disabled')).toBe('true');
  await press('Hide this plan');
  await see(() => expect(text()).not.toContain('London'));
});

test('steps can be ticked once the list has loaded, together with those of another tab, and a refused tick is undone', async () => {
  await call(`PATCH ${NOTE}`, { structured: { pretrading_checklist: [step('mood_ok')] } });
  await control({ do: 'answer', method: 'GET', path: NOTE, delayMs: 200 });
  await show(<PreTradingChecklist date={today} initial={null} isToday />);
  // Until the stored list is known a tick could overwrite it, so the boxes start out disabled.
  expect((await box('Mood')).disabled).toBe(true);
  await see(() => expect(text()).toContain('(1/7)'));
  await call(`PATCH ${NOTE}`, { structured: { pretrading_checklist: [step('mood_ok'), step('news_checked')] } });
  // Returning to the window makes the list load again, which brings in the tick that was stored
  // behind its back.
  window.dispatchEvent(new Event('focus'));
  await see(() => expect(text()).toContain('(2/7)'));
  // The second click does not wait for the first request. Both ticks must be stored along with the
  // two earlier ones, so neither may be built on an outdated list.
  (await box('Risk')).click();
  (await box('Playbooks')).click();
  await see(async () => expect(await ticked()).toEqual(['mood_ok', 'news_checked', 'capital_plan', 'setup_criteria']));
  await see(() => expect(text()).toContain('(4/7)'));

  await control({ do: 'answer', method: 'PATCH', path: NOTE, status: 500, body: {} });
  (await box('Trend')).click();
  // The tick shows at once, as five of seven, and goes back to four when the service refuses it.
  await see(() => expect(text()).toContain('(5/7)'));
  await see(() => expect(text()).toContain('(4/7)'));
});

test('a playbook can be created, edited further, archived and taken up again', async () => {
  // Searches by the exact name, so finding “News fade” also proves that the spaces typed around it
  // were removed.
  const listed = async (name: string): Promise<Playbook | undefined> =>
    (await call('GET /journal/playbooks')).playbooks.find((each: Playbook) => each.name === name);
  await show(<PlaybookManager />);
  await press('New playbook');
  await type('Name', ' News fade ');
  // Fills criteria 1 to 4, the third with only a space. The first is removed and the blank one is
  // dropped on saving, which leaves c2 and c4: keys stay with their criterion and are not numbered
  // again.
  for (const [index, words] of ['After the figures', 'Against the first move', ' ', 'At a zone'].entries()) {
    await press('Add');
    await type(`Criterion ${index + 1}`, words);
  }
  await press('Remove criterion 1');
  // Zero is a real target and must be stored as 0, while the win rate left empty becomes null.
  await type('Target', '0');
  await press('Create playbook');
  await see(() => expect(text()).toContain('Edit playbook'));
  expect(await listed('News fade')).toMatchObject({
    criteria: [
      { key: 'c2', label: 'Against the first move' },
      { key: 'c4', label: 'At a zone' },
    ],
    target_r: 0,
    target_win_rate: null,
    status: 'draft',
  });
  await type('Thesis', 'The first move is too far');
  await press('Save playbook');
  await see(() => expect(text()).not.toContain('Edit playbook'));

  await press('Archive News fade');
  // Archiving takes a second press to confirm.
  await press('Archive');
  await see(async () => expect(await listed('News fade')).toMatchObject({ status: 'archived' }));
  await see(() => expect(text()).toContain('ARCHIVED'));
  await press('Edit News fade');
  // Saving an archived playbook makes it a draft again and keeps its thesis.
  await press('Save playbook');
  await see(async () =>
    expect(await listed('News fade')).toMatchObject({ status: 'draft', thesis: 'The first move is too far' }),
  );
});

test('unsaved changes of a playbook are kept while another one is open', async () => {
  await show(<PlaybookManager />);
  await press('Edit Pullback tren');
  await type('Thesis', 'Not finished');
  await press('Edit Breakout range');
  await see(() => expect(value('Name')).toBe('Breakout range'));
  expect(text()).toContain('changes not saved');
  // Marks the loaded playbooks as outdated so that they are fetched again. Fresh data must not
  // replace the unsaved thesis.
  await queryClient.invalidateQueries();
  await press('Edit Pullback tren');
  await see(() => expect(value('Thesis')).toBe('Not finished'));
  // Cancel throws the draft away, so the hint about unsaved changes goes too.
  await press('Cancel');
  await see(() => expect(text()).not.toContain('not saved'));
});
