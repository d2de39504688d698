/*
 * Tests two forms against the test service: Limits, which saves by itself after typing, and
 * Schedule, which waits for "Save". `call` reaches the service directly, to change a record behind
 * the form's back or to read what is stored, while `value` and `text` give what the user sees.
 * Answers set with `control` must be in place before the request they are meant for.
 */
import { expect, test } from 'vitest';
import { queryClient } from '#core/query/queryClient';
import { authStore } from '#core/session/authStore';
import { signInAs } from '#core/session/fakeSession';
import { screenTest } from '#tests/screenTest';
import { Limits, Schedule } from '#workbench/FormsPage';

const { show, press, type, value, see, text, told, control, call } = screenTest();

const PREFERENCES = '/notifications/preferences';
const RISK = '/profile/risk-overrides';

/** Changes the schedule as another device would. */
async function storeElsewhere(changes: object): Promise<void> {
  // The current record is read and sent back with the changes laid over it, so the other fields
  // keep their values.
  await call(`PUT ${PREFERENCES}`, { ...(await call(`GET ${PREFERENCES}`)), ...changes });
}
const stored = async () => (await call(`GET ${PREFERENCES}`)).digest_time;

test('quick changes are saved once, and a refused one disappears', async () => {
  await call(`PATCH ${RISK}`, { safety_streak_n: 4, safety_daily_loss_pct: 10 });
  await show(<Limits />);
  await see(() => expect(value('Losses in a row')).toBe('4'));
  await type('Losses in a row', '5');
  await type('Loss a day', '15');
  // Checked without waiting: the form has to say this as soon as something is typed.
  expect(text()).toContain('Saving');
  await see(() => expect(text()).toContain('Saved'));
  expect(await call(`GET ${RISK}`)).toMatchObject({ safety_streak_n: 5, safety_daily_loss_pct: 15 });
  expect(told()).toHaveLength(1);

  await control({ do: 'answer', method: 'PATCH', path: RISK, status: 422, body: {} });
  await type('Losses in a row', '6');
  await see(() => expect(text()).toContain('Not saved'));
  // The next change must be saved without the refused 6, or it would be refused again. The streak
  // returns to 5 while the loss of 16 is stored.
  await type('Loss a day', '16');
  await see(() => expect(text()).not.toContain('Not'));
  expect(value('Losses in a row')).toBe('5');
  await see(async () =>
    expect(await call(`GET ${RISK}`)).toMatchObject({ safety_streak_n: 5, safety_daily_loss_pct: 16 }),
  );
});

test('text typed before the record has loaded stays, and the form says what is stored', async () => {
  await storeElsewhere({ digest_time: '09:15' });
  // The delay makes sure that the typing below comes before the record. "From" turning 22:00 then
  // shows that it has arrived.
  await control({ do: 'answer', method: 'GET', path: PREFERENCES, delayMs: 300 });
  await show(<Schedule />);
  await type('Daily digest', '10:00');
  await see(() => expect(value('From')).toBe('22:00'));
  expect(value('Daily digest')).toBe('10:00');
  expect(text()).toContain('Stored elsewhere meanwhile: {"digestTime":"09:15"}');
  await press('Reset');
  await see(() => expect(value('Daily digest')).toBe('09:15'));
});

test('a form whose record could not be read saves only the changed fields', async () => {
  await storeElsewhere({ digest_time: '09:15' });
  // The first two reads fail, and later ones get through.
  await control({ do: 'answer', method: 'GET', path: PREFERENCES, status: 503, times: 2, body: {} });
  await show(<Schedule />);
  await see(() => expect(text()).toContain('could not be read'));
  await type('From', '21:00');
  await press('Save');
  await see(() => expect(text()).toContain('Saved'));
  // The form never showed 09:15. A save that filled unread fields with defaults would have
  // overwritten it.
  expect(await call(`GET ${PREFERENCES}`)).toMatchObject({
    digest_time: '09:15',
    quiet_hours: { from: '21:00', to: '07:00' },
  });
});

test('text typed during a save stays, and so does the saved text if it can’t be read again', async () => {
  await show(<Schedule />);
  await see(() => expect(value('From')).toBe('22:00'));
  await type('From', '21:00');
  await type('Daily digest', '10:00');
  await control({ do: 'answer', method: 'PUT', path: PREFERENCES, delayMs: 300 });
  await press('Save');
  // The service stores the text before its delayed answer goes out, so from here on the save is
  // done but the form doesn't know it yet.
  await see(async () => expect(await stored()).toBe('10:00'));
  // Must follow the check above, which reads the same path and would get the 503 itself.
  await control({ do: 'answer', method: 'GET', path: PREFERENCES, status: 503, times: 9, body: {} });
  await type('Daily digest', '11:00');
  await see(() => expect(text()).not.toContain('Saving'));
  // "From" keeps what was saved although it can't be read again, and the digest keeps what was
  // typed later.
  expect([value('From'), value('Daily digest')]).toEqual(['21:00', '11:00']);
  expect(text()).not.toContain('elsewhere');
  // Removes failures that were not used up, so that they can't reach the next test.
  await control({ do: 'reset' });
});

test('when only the answer to a save is lost, the form finds out that it was stored', async () => {
  await show(<Schedule />);
  await see(() => expect(value('From')).toBe('22:00'));
  await type('Daily digest', '10:00');
  // Stands in for the save: the record already holds 10:00 when the form's own request gets a 502.
  await storeElsewhere({ digest_time: '10:00' });
  await control({ do: 'answer', method: 'PUT', path: PREFERENCES, status: 502, body: '' });
  await press('Save');
  await see(() => expect(text()).toContain('Saved'));
  expect(value('Daily digest')).toBe('10:00');
  await storeElsewhere({ digest_time: '12:00' });
  await queryClient.invalidateQueries();
  // The field follows a later change from elsewhere only if the form no longer counts 10:00 as
  // unsaved.
  await see(() => expect(value('Daily digest')).toBe('12:00'));
});

test('after a sign-out during a save the user finds what became of it, and another user sees nothing of it', async () => {
  // The session is noted before `clear` empties it, so that the same user can be signed in again.
  const { accessToken, user, setSession, clear } = authStore.getState();
  await show(<Schedule />);
  await see(() => expect(value('From')).toBe('22:00'));
  await type('Daily digest', '10:00');
  // 1.5 seconds leave time to type and sign out while the answer is still on its way.
  await control({ do: 'answer', method: 'PUT', path: PREFERENCES, delayMs: 1_500 });
  await press('Save');
  await type('From', '21:00');
  await see(async () => expect(await stored()).toBe('10:00'));
  clear();
  await see(() => expect(text()).not.toContain('Saving'));
  if (accessToken && user) setSession(accessToken, user);
  // 21:00 was typed during the save and is still unsaved, while 10:00 was stored by it. Both must
  // be back.
  await see(() => expect([value('From'), value('Daily digest')]).toEqual(['21:00', '10:00']));

  await control({ do: 'answer', method: 'PUT', path: PREFERENCES, delayMs: 1_500 });
  await press('Save');
  signInAs('somebody else');
  await see(() => expect(text()).not.toContain('Saving'));
  // The other user sees the schedule's initial values, neither the draft nor the saved text of the
  // first.
  expect([value('From'), value('Daily digest')]).toEqual(['22:00', '08:00']);
});
