/*
 * Works the emergency stop of `AdminBrakes` as an admin and checks when its question stays, closes
 * or has to be answered afresh. The tests press and type on the rendered part, then ask the
 * service through `call` whether the bot was really paused, since the screen alone would not prove
 * it.
 */
import { expect, test, vi } from 'vitest';
import { pause } from '#base/pause';
import { AdminBrakes } from '#dashboard/AdminBrakes';
import { screenTest } from '#tests/screenTest';

/**
 * `press` is defined only on the next line. That works because it is read when `confirm` is
 * called, not here.
 */
const confirm = () => press('Yes, emergency close');
const { control, call, show, press, restHand, type, see, text, told, value } = screenTest('admin');

test('the question for an emergency stop stays open after a failure, and closes after a success', async () => {
  await control({ do: 'answer', method: 'POST', path: '/bot/emergency-stop', status: 500, body: {} });
  await show(<AdminBrakes />);
  await press('Emergency stop');
  await see(() => expect(text()).toContain('Closing a position cannot be undone.'));
  await type('Type DARURAT to continue', 'DARURAT');
  await confirm();
  await see(() => expect(told()).not.toEqual([]));
  expect((await call('GET /bot/status')).auto_paused).toBe(false);
  await restHand();
  await confirm();
  await see(async () => expect((await call('GET /bot/status')).auto_paused).toBe(true));
  await see(() => expect(document.querySelector('[role=dialog][data-open]')).toBeNull());
});

test('a second press while the positions are looked up does not delete the typed word', async () => {
  await control({ do: 'answer', method: 'GET', path: '/positions', delayMs: 500, times: 2 });
  await show(<AdminBrakes />);
  await press('Emergency stop');
  await pause(300);
  // Falls at about 300 ms, while the first lookup still takes until 500. A second lookup would end
  // near 800, and the pause after typing lasts beyond that, so a late reset of the field would
  // show.
  document.querySelector<HTMLElement>('.btn.danger')?.click();
  await type('Type DARURAT to continue', 'DAR');
  await pause(400);
  expect(value('Type DARURAT to continue')).toBe('DAR');
});

test('an old question is asked again, and its word must be typed again', async () => {
  await show(<AdminBrakes />);
  await press('Emergency stop');
  await type('Type DARURAT to continue', 'DARURAT');
  // Keeps the real function, as the mock would otherwise call itself without end.
  const { now } = Date;
  vi.spyOn(Date, 'now').mockImplementation(() => now() + 6 * 60_000);
  await confirm();
  await see(() => expect(value('Type DARURAT to continue')).toBe(''));
  expect((await call('GET /bot/status')).auto_paused).toBe(false);
  vi.restoreAllMocks();
});
