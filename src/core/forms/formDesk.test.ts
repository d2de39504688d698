// @vitest-environment happy-dom
import { beforeEach, expect, test, vi } from 'vitest';
import { pause } from '#base/pause';
import { defineMutation } from '#core/query/defineMutation';
import { defineQuery } from '#core/query/defineQuery';
import { queryClient } from '#core/query/queryClient';
import { authStore } from '#core/session/authStore';
import { signInAs } from '#core/session/fakeSession';
import { questionStore } from '#core/stores/questionStore';
import { reauthDialogStore } from '#core/stores/reauthDialogStore';
import { defineForm } from './defineForm';
import { formDesk } from './formDesk';
import { formStanding, NOT_ANSWERED } from './formStanding';
import { readDraft, readOutcome } from './formStore';
import type { PartOfFields } from './PartOfFields';

/**
 * Has a plain text, a nested record and a list, because changes are compared differently in each:
 * nested records field by field, a list as one value.
 */
interface Playbook {
  readonly name: string;
  readonly targets: { readonly r: number | null; readonly wins: number | null };
  readonly criteria: readonly string[];
}

const EMPTY: Playbook = { name: '', targets: { r: null, wins: null }, criteria: [] };
/**
 * Records are put into the cache with `store`, under this key. The `fetch` here just completes the
 * definition.
 */
const playbooksQuery = defineQuery({ key: ['playbooks'], fetch: async (): Promise<Record<string, Playbook>> => ({}) });

/** The changes that were sent, and functions that answer each request. */
let sent: PartOfFields<Playbook>[];
/**
 * Answers stay in the list after use, so the index is the number of the request within a test.
 */
let answers: ((answer: string | Error) => void)[];

/**
 * A request stays open until the test answers it, which leaves time to change fields during a
 * save. A string is a success, an `Error` a failure.
 */
const savePlaybook = defineMutation({
  request: (_, changes: PartOfFields<Playbook>) => {
    sent.push(changes);
    return new Promise<string>((take, refuse) => {
      answers.push((answer) => (typeof answer === 'string' ? take(answer) : refuse(answer)));
    });
  },
});

const playbookForm = (id: string) =>
  defineForm({
    name: `playbook ${id}`,
    query: playbooksQuery,
    read: (playbooks) => playbooks[id],
    empty: EMPTY,
    save: savePlaybook,
    // For a stored record the answer is its own id, so the name stays the same. For a new one,
    // "p7" moves the form from "playbook new" to "playbook p7".
    becomes: (made) => `playbook ${made}`,
  });

/**
 * Works out the form afresh from the cached record and the draft. The form is built anew each
 * time, so what it shares with the one that was edited is its name.
 */
const shown = (id: string) => {
  const form = playbookForm(id);
  return formStanding(form, queryClient.getQueryState(playbooksQuery.queryKey) ?? NOT_ANSWERED, readDraft(form));
};
const store = (playbooks: Record<string, Playbook>) => queryClient.setQueryData(playbooksQuery.queryKey, playbooks);

// Signing in as somebody else first makes anna's sign-in a change of user in each test, also when
// the test before ended with her signed in.
beforeEach(() => {
  [sent, answers] = [[], []];
  queryClient.clear();
  signInAs('nobody');
  signInAs('anna');
});

test('only changed fields are sent, also of nested records, but lists as a whole', async () => {
  const stored = { name: 'Breakout', targets: { r: 2, wins: 50 }, criteria: ['volume', 'trend'] };
  store({ p1: stored });
  const { change, save } = formDesk(playbookForm('p1'));
  change({ targets: { r: 3 }, criteria: ['volume'] });
  change({ name: 'Break' });
  // Back to the stored name, so it is no longer a change. The name is missing from what is sent,
  // and follows the record when that changes below.
  change({ name: 'Breakout' });
  expect(shown('p1').values).toEqual({ ...stored, targets: { r: 3, wins: 50 }, criteria: ['volume'] });

  // The record changes while the form is open. Untouched fields take the new values, also `wins`
  // next to the edited `r`. For `r` the user's 3 stays, and the new 4 is reported in `elsewhere`.
  store({ p1: { ...stored, name: 'Retest', targets: { r: 4, wins: 60 } } });
  expect(shown('p1').values).toMatchObject({ name: 'Retest', targets: { r: 3, wins: 60 } });
  expect(shown('p1').elsewhere).toEqual({ targets: { r: 4 } });
  const saved = save();
  // The request has to be out as soon as `save()` returns. Otherwise `?.` would skip the answer,
  // and the await below would not end.
  answers[0]?.('p1');
  await saved;
  expect(sent).toEqual([{ targets: { r: 3 }, criteria: ['volume'] }]);
});

test('a second press during a save sends only what was changed since', async () => {
  store({ p1: EMPTY });
  const { change, save } = formDesk(playbookForm('p1'));
  change({ name: 'Breakout' });
  const presses = [save(), save()];
  change({ name: 'Retest' });
  // The record in the cache still has an empty name here, but "Breakout" is on its way, so the
  // empty name has to be kept as a change.
  change({ name: '' });
  // The third press waits for the first save and then sends the empty name. The fourth finds
  // nothing left to send and gives null, like the second.
  presses.push(save(), save());
  answers[0]?.('p1');
  expect(await Promise.all(presses.slice(0, 2))).toEqual(['p1', null]);
  // The first save has replaced the empty name, so it is a change again.
  await vi.waitFor(() => expect(sent).toEqual([{ name: 'Breakout' }, { name: '' }]));
  answers[1]?.('p1');
  expect(await Promise.all(presses)).toEqual(['p1', null, 'p1', null]);
  expect(sent).toHaveLength(2);
});

test('a field that is emptied during a save is saved after it', async () => {
  store({ p1: { ...EMPTY, targets: { r: 2, wins: 50 } } });
  const { change, save } = formDesk(playbookForm('p1'));
  change({ name: 'Breakout' });
  const presses = [save()];
  // An emptied field is null, which must be sent as a value and not be taken for a field without a
  // change.
  change({ targets: { r: null } });
  presses.push(save());
  for (const turn of [0, 1]) {
    // The second request goes out after the first is answered, so each turn waits for its own
    // request before answering it.
    await vi.waitFor(() => expect(sent).toHaveLength(turn + 1));
    answers[turn]?.('p1');
  }
  await Promise.all(presses);
  expect(sent).toEqual([{ name: 'Breakout' }, { targets: { r: null } }]);
});

test('an answer that was requested before a save does not replace the saved value', async () => {
  let answerLate = (_: Record<string, Playbook>) => {};
  store({ p1: { ...EMPTY, name: 'Breakout' } });
  const { change, save } = formDesk(playbookForm('p1'));
  change({ name: 'Retest' });
  const saved = save();
  // A fetch that starts during the save and will bring the old name. The `catch` keeps a fetch
  // that is cancelled from failing the test run.
  queryClient
    .fetchQuery({
      ...playbooksQuery,
      queryFn: () => new Promise<Record<string, Playbook>>((answer) => (answerLate = answer)),
    })
    .catch(() => {});
  answers[0]?.('p1');
  await saved;
  answerLate({ p1: { ...EMPTY, name: 'Breakout' } });
  // Gives the late answer time to reach the cache, if nothing holds it back.
  await pause(5);
  expect(shown('p1').values.name).toBe('Retest');
});

test("the user's own save does not count as a change by others, even if its answer was lost", async () => {
  store({ p1: EMPTY });
  const { change, save } = formDesk(playbookForm('p1'));
  change({ name: 'Break' });
  const saved = save();
  change({ name: 'Breakout' });
  answers[0]?.(new Error('No answer'));
  await saved;
  // The save was stored although its answer was lost. "Break" is what the user sent, so it is no
  // change by others, and "Breakout" is still to be saved.
  store({ p1: { ...EMPTY, name: 'Break' } });
  expect(shown('p1')).toMatchObject({ changes: { name: 'Breakout' }, elsewhere: {} });
  // The old value is no news either: the lost save may not have arrived. A third value, as below,
  // can only come from elsewhere.
  store({ p1: EMPTY });
  expect(shown('p1').elsewhere).toEqual({});
  store({ p1: { ...EMPTY, name: 'Retest' } });
  expect(shown('p1').elsewhere).toEqual({ name: 'Retest' });
});

test('what was changed back during a save stays so, even if the save was stored and its answer lost', async () => {
  store({ p1: EMPTY });
  const { change, save, followRecord } = formDesk(playbookForm('p1'));
  change({ name: 'Breakout' });
  const saved = save();
  // Equal to the record in the cache, yet it must stay in the draft: after the lost answer nobody
  // knows whether the service has "" or "Breakout". Neither the next change nor opening the form
  // again may drop it.
  change({ name: '' });
  answers[0]?.(new Error('No answer'));
  await saved;
  change({ criteria: ['volume'] });
  // The form is opened again before the record is refetched.
  followRecord();
  store({ p1: { ...EMPTY, name: 'Breakout' } });
  expect(shown('p1').changes).toEqual({ name: '', criteria: ['volume'] });
});

test("once a record is created, its form continues under the record's own name, with what was typed meanwhile", async () => {
  const { change, save } = formDesk(playbookForm('new'));
  change({ name: 'Breakout' });
  const made = save();
  change({ targets: { r: 2 } });
  answers[0]?.('p7');
  expect(await made).toBe('p7');
  // The draft has moved to the new name, so the form for a new record starts empty again.
  expect(shown('new').values).toEqual(EMPTY);
  // The record "p7" has not been put into the cache by this test, yet the saved name is shown and
  // no longer counts as a change. What was typed during the save is still one.
  expect(shown('p7')).toMatchObject({
    values: { name: 'Breakout', targets: { r: 2 } },
    changes: { targets: { r: 2 } },
  });
});

test('a form that saves by itself drops a refused change, and saves one that waited for a fresh sign-in', async () => {
  store({ p1: EMPTY });
  const form = { ...playbookForm('p1'), afterMs: 10 };
  const { change, save } = formDesk(form);
  // Starts a save and refuses the newest request at once, with an error in the form that the
  // service uses. Saving by hand does not wait for the 10 ms.
  const refuse = (status: number, code: string) => {
    const saved = save();
    answers.at(-1)?.(Object.assign(new Error(code), { status, detail: { detail: { error: { code } } } }));
    return saved;
  };
  change({ name: 'Breakout' });
  expect(await refuse(422, 'TOO_LONG')).toBeNull();
  expect(shown('p1').values.name).toBe('');

  const { succeed, close } = reauthDialogStore.getState();
  // First the user closes the sign-in dialog, which drops the change, then signs in, which saves
  // it. Until the dialog ends, the change stays visible.
  for (const end of [close, succeed]) {
    change({ name: 'Retest' });
    const saved = refuse(403, 'REAUTH_REQUIRED');
    await vi.waitFor(() => expect(reauthDialogStore.getState()).toMatchObject({ open: true, isAwaited: true }));
    expect(shown('p1').values.name).toBe('Retest');
    end();
    // Requests so far: one that was too long and two that needed a sign-in. The fourth is the
    // repeat after signing in. In the round with `close` there is none, and the `?.` below does
    // nothing.
    if (end === succeed) await vi.waitFor(() => expect(answers).toHaveLength(4));
    answers[3]?.('p1');
    expect([await saved, shown('p1').values.name]).toEqual(end === succeed ? ['p1', 'Retest'] : [null, '']);
  }
});

test('"Not saved" goes once the record is loaded again and has the change', async () => {
  store({ p1: EMPTY });
  const form = { ...playbookForm('p1'), afterMs: 10 };
  const { change, save, followRecord } = formDesk(form);
  change({ name: 'Breakout' });
  const saved = save();
  answers[0]?.(new Error('No answer'));
  await saved;
  // A form that saves by itself goes back to the stored value after a failure, so the outcome is
  // what still tells the user about it.
  expect([shown('p1').values.name, readOutcome(form)]).toEqual(['', 'failed']);
  // Lets the clock move on, so that the record stored next is newer than the failure.
  await pause(5);
  store({ p1: { ...EMPTY, name: 'Breakout' } });
  followRecord();
  expect(readOutcome(form)).toBeUndefined();
});

test('a no to the question before a save sends nothing, and is no failure', async () => {
  store({ p1: EMPTY });
  const asks = () => ({ title: 'Rename?', confirmLabel: 'Yes' });
  const form = { ...playbookForm('p1'), save: { ...savePlaybook, asks } };
  const { change, save } = formDesk(form);
  change({ name: 'Breakout' });
  const saved = save();
  await vi.waitFor(() => expect(questionStore.getState().asked).not.toBeNull());
  // Unlike a refusal by the service, a no leaves the typed name in the form and records no
  // outcome.
  questionStore.getState().asked?.answer(false);
  expect([await saved, sent, readOutcome(form), shown('p1').values.name]).toEqual([null, [], undefined, 'Breakout']);
});

test('a field that a sign-out removes can change nothing any more', async () => {
  store({ p1: EMPTY });
  const form = { ...playbookForm('p1'), afterMs: 5 };
  // The change comes after the sign-out, as from a field that loses its focus while it is removed.
  authStore.getState().clear();
  formDesk(form).change({ name: 'Breakout' });
  // Longer than the 5 ms of `afterMs`, so a save that was still planned would have been sent by
  // now.
  await pause(20);
  signInAs('anna');
  expect([sent, shown('p1').values.name]).toEqual([[], '']);
});
