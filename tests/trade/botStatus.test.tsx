/*
 * Renders the bot status card, in the first test together with the paused banner, and plays an
 * admin who pauses, resumes and stops automatic trading. Outcomes are checked in the text shown
 * and in `auto_paused` as the service reports it, since either could change without the other.
 */
import { expect, test } from 'vitest';
import { BotsPausedBanner } from '#shell/notices/BotsPausedBanner';
import { screenTest } from '#tests/screenTest';
import { BotStatusCard } from '#trade/bot-status/BotStatusCard';

const { show, press, type, see, text, told, call } = screenTest('admin');

const isPaused = async () => (await call('GET /bot/status')).auto_paused;

test('automatic trading is paused after a question, and resumed after another', async () => {
  await show(
    <>
      <BotsPausedBanner />
      <BotStatusCard />
    </>,
  );
  await press('Pause AUTO');
  await press('Cancel');
  // Declining must leave trading running. The vanished question does not prove that, so the flag
  // is read as well.
  await see(() => expect(text()).not.toContain('Pause trading?'));
  expect(await isPaused()).toBe(false);

  await press('Pause AUTO');
  await press('Yes, pause all');
  await see(() => expect(text()).toContain('Trading is paused.'));
  await press('Resume');
  await see(() => expect(text()).toContain('limits that were withdrawn are placed again'));
  await press('Yes, resume');
  await see(() => expect(text()).not.toContain('Trading is paused.'));
  expect(await isPaused()).toBe(false);
});

test('an emergency stop is sent with the typed word', async () => {
  await show(<BotStatusCard />);
  await press('Emergency stop');
  await type('Type DARURAT to continue', 'DARURAT');
  await press('Yes, emergency close');
  await see(() => expect(told()).toEqual(['AUTO is paused. There was no open position to close.']));
  // Even with no position to close, the stop has an effect that lasts: AUTO stays paused.
  expect(await isPaused()).toBe(true);
});
