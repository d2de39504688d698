// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { AdminBrakes } from '#dashboard/AdminBrakes';
import { screenTest } from '#tests/screenTest';

const { control, call, show, press, restHand, type, see, text, told } = screenTest('admin');

test('an emergency stop that failed is still asked for, and goes once it has succeeded', async () => {
  await control({ do: 'answer', method: 'POST', path: '/bot/emergency-stop', status: 500, body: {} });
  await show(<AdminBrakes />);
  await press('Emergency stop');
  await see(() => expect(text()).toContain('A closed position cannot be brought back.'));
  await type('Type DARURAT to continue', 'DARURAT');
  const confirm = () => press('Yes, emergency close');
  await confirm();
  await see(() => expect(told()).not.toEqual([]));
  expect((await call('GET /bot/status')).auto_paused).toBe(false);
  await restHand();
  await confirm();
  await see(async () => expect((await call('GET /bot/status')).auto_paused).toBe(true));
  await see(() => expect(document.querySelector('[role=dialog][data-open]')).toBeNull());
});
