/*
 * Works the panels for notifications, webhooks and referrals, and checks their effects both on the
 * page and in the service. Another tab or program is imitated by calling the service directly,
 * past the data that the page holds. Failures come from answers prepared with control, either for
 * one request or for several, and some tests drop the rest with a reset. The quiet hours dial is
 * tested as a plain function, without a screen.
 */
import { expect, test } from 'vitest';
import type { WireNotificationPreferences } from '#records/notifications';
import NotificationSettingsPanel from '#settings/notifications/NotificationSettingsPanel';
import { quietArc } from '#settings/notifications/quietArc';
import ReferralPanel from '#settings/referral/ReferralPanel';
import WebhookPanel from '#settings/webhooks/WebhookPanel';
import { screenTest } from '#tests/screenTest';

const { show, press, type, value, see, text, told, control, call, restHand } = screenTest();

const PREFERENCES = '/notifications/preferences';
const preferences = (): Promise<WireNotificationPreferences> => call(`GET ${PREFERENCES}`);

async function showPreferences(): Promise<void> {
  await show(<NotificationSettingsPanel />);
  // This sentence belongs to the loaded panel, so nothing is pressed before the preferences are
  // there.
  await see(() => expect(text()).toContain('Changes are saved when you press'));
}

test('saving notifications keeps what another tab has changed meanwhile', async () => {
  await showPreferences();
  for (const count of ['1 / 5', '21 / 25']) expect(text()).toContain(count);
  await press('Stop sending Order filled on In-app');
  await press('Email channel');
  // A test uses the stored settings, so changes have to be saved first.
  expect(text()).toContain('Save first to test');
  // The label starts with "Send" or "Stop sending" depending on the state, so only its end is
  // matched.
  const isBreakerOn = (channel: string) =>
    document.querySelector<HTMLInputElement>(`[aria-label$="Circuit breaker on ${channel}"]`)?.checked;
  // Email has just been switched on, and its box for this event is ticked without a press of its
  // own.
  expect([isBreakerOn('Email'), isBreakerOn('Discord')]).toEqual([true, false]);
  await press('Send Order filled on Email');
  await press('ETH');

  // The edits above are not saved yet, so this copy lacks them. The PUT replaces the levels of
  // another event, the daily pairs and the rate limit, none of which this tab has touched.
  const before = await preferences();
  await call(`PUT ${PREFERENCES}`, {
    ...before,
    events: before.events.map((event) => (event.key === 'tp' ? { ...event, levels: [] } : event)),
    daily_price_pairs: ['BTCUSDT', 'GONEUSDT'],
    rate_limit: 7,
  });
  await press('Save changes');
  await see(() => expect(text()).toContain('Saved.'));
  const { events, channels, ...others } = await preferences();
  const levelsOf = (wanted: string) => events.find(({ key }) => key === wanted)?.levels;
  // The levels of "fill" come from this tab, where In-app was removed and Email added. Those of
  // "tp" come from the other tab, and "liq" was changed by neither.
  expect([levelsOf('fill'), levelsOf('tp'), levelsOf('liq')]).toEqual([['email'], [], ['inApp']]);
  expect(channels.email).toMatchObject({ on: true, addr: 'trader@corvane.test' });
  expect(others).toMatchObject({
    daily_price_pairs: ['BTCUSDT', 'GONEUSDT'],
    bigmove_pairs: ['ETHUSDT'],
    rate_limit: 7,
  });
});

test('the events for watched pairs say that their pairs have to be chosen', async () => {
  await show(<NotificationSettingsPanel />);
  // The text of neighbouring elements is joined without a space, so "watchlist.BTC" shows that the
  // choice of pairs directly follows the sentence.
  for (const label of ['Pairs of the daily prices', 'Pairs of the big moves'])
    await see(() => expect(text()).toContain(`${label}. Choose from the pairs on your watchlist.BTC`));
});

function isOff(label: string): boolean {
  // The whole text has to match. A button that is not found counts as not off, so a check for true
  // also proves that the button exists.
  const button = [...document.querySelectorAll('button')].find(({ textContent }) => textContent === label);
  return button?.disabled === true || button?.getAttribute('aria-disabled') === 'true';
}

test("notification settings that failed to load can't be overwritten", async () => {
  // The failure is set for nine requests, so that loading again fails too.
  await control({ do: 'answer', method: 'GET', path: PREFERENCES, status: 500, times: 9, body: {} });
  await show(<NotificationSettingsPanel />);
  await see(() => expect(text()).toContain('could not be loaded'));
  // Without this there would be no change to save, and the buttons could be off for that reason
  // alone.
  await type('Threshold', '0.5');
  expect([isOff('Save changes'), isOff('Reset')]).toEqual([true, true]);
  await control({ do: 'reset' });
});

test('a channel that has no address yet leads to where it is set up, and unsaved changes survive the way', async () => {
  // Read before the answer is replaced, so everything except Telegram is what the service really
  // holds.
  const { channels, ...others } = await preferences();
  const body = { ...others, channels: { ...channels, telegram: { on: false, verified: false, addr: '' } } };
  await control({ do: 'answer', method: 'GET', path: PREFERENCES, status: 200, times: 9, body });
  await showPreferences();
  await press('Telegram channel');
  expect(text()).toContain('Nothing can be sent here yet.');
  await press('Set up in Account Telegram');
  expect(window.location.search).toBe('?panel=account');
  // Rendering null removes the panel, so the change has to be kept outside of it. The service
  // still says that Telegram is off, which means that only the unsaved change can bring the hint
  // back.
  await show(null);
  await show(<NotificationSettingsPanel />);
  await see(() => expect(text()).toContain('Nothing can be sent here yet.'));
  await control({ do: 'reset' });
});

test('after a failed save the changes are still there and can be saved again', async () => {
  await showPreferences();
  await press('Email channel');
  await type('Discord', 'https://discord.test/secret');
  // Prepared for a single request, so the second press on "Save changes" reaches the service.
  await control({ do: 'answer', method: 'PUT', path: PREFERENCES, status: 422, body: {} });
  await press('Save changes');
  await see(() => expect(text()).toContain('Failed to save. Try again.'));
  expect(value('Discord')).toBe('https://discord.test/secret');
  await press('Save changes');
  await see(() => expect(text()).toContain('Saved.'));
  // Typing an address does not switch its channel on.
  expect((await preferences()).channels).toMatchObject({
    email: { on: true },
    discord: { on: false, addr: 'https://discord.test/secret' },
  });
});

// The dial has its centre at 60,60, a radius of 44, midnight at the top and 15 degrees per hour.
// 22:00 is at 330 degrees, so x = 60 + 44 × sin 330° = 38 and y = 60 − 44 × cos 330° = 21.895. The
// flag before the last 1 is set only for more than half a circle: 15 hours from 07:00 to 22:00
// need it, exactly 12 hours do not. Equal or empty times have no arc.
test.each([
  ['22:00', '07:00', 'M38 21.895A44 44 0 0 1 102.501 71.388'],
  ['08:00', '20:00', 'M98.105 82A44 44 0 0 1 21.895 38'],
  ['00:16', '12:16', 'M63.069 16.107A44 44 0 0 1 56.931 103.893'],
  ['07:00', '22:00', 'M102.501 71.388A44 44 0 1 1 38 21.895'],
  ['08:00', '08:00', null],
  ['', '08:00', null],
])('the dial shows the quiet hours from %s to %s', (from, to, path) => {
  expect(quietArc(from, to)).toBe(path);
});

/** Sends a message as another program would, with nothing but the copied text. */
async function sendFrom(url: string, message: string): Promise<number> {
  // The sending program fills in these placeholders itself. performance.now() stands in for the
  // time and grows between calls.
  const filled = message.replaceAll('{{ticker}}', 'BTCUSDT').replaceAll('{{timenow}}', String(performance.now()));
  return (await fetch(url, { method: 'POST', body: filled })).status;
}

test('every example message works when another program sends it', async () => {
  await show(<WebhookPanel />);
  // The spaces around the name must be gone later, when "Revoke Charts" is pressed.
  await type('Name, if you like', ' Charts ');
  await press('Create token');
  await see(() => expect(text()).toContain('Copy the token now'));
  const [url, secret] = [value('Webhook URL'), value('Secret (token)')];
  // The first example already contains the new secret, while the others have a placeholder for it.
  const [signal = '', ...formats] = [...document.querySelectorAll('pre')].map(({ textContent }) => textContent ?? '');
  expect(signal).toContain(`"secret": "${secret}"`);
  const [, zone = '', dca = ''] = formats.map((message) => message.replace('<secret>', secret));
  // The DCA message has to name a bot, and a running one is picked so that the message can lead to
  // a fill.
  const { items: bots }: { readonly items: readonly { id: string; status: string }[] } = await call('GET /dca');
  const bot = bots.find(({ status }) => status === 'running')?.id ?? '';
  const fills = async () => (await call(`GET /dca/${bot}/fills`)).items.length;
  const before = await fills();

  for (const message of [signal, zone, dca.replace('<bot_id>', bot)]) expect(await sendFrom(url, message)).toBe(200);
  expect((await call('GET /zones')).items).toEqual(
    expect.arrayContaining([
      expect.objectContaining({ kind: 'signal', symbol: 'BTCUSDT', direction: 'BUY', entry: '65000', sl: '63000' }),
      expect.objectContaining({ kind: 'zone', symbol: 'BTCUSDT', zone_low: '64000', zone_high: '65000', tf: '60' }),
    ]),
  );
  // Exactly one more fill shows that the message was carried out, and not merely accepted with
  // 200.
  expect(await fills()).toBe(before + 1);

  // The user comes back from the other program.
  window.dispatchEvent(new Event('focus'));
  // The page did not send those messages itself, so it learns of the use only by loading the
  // tokens again.
  await see(() => expect(text()).toMatch(/last used \d/));

  await press('Done');
  // The markup is searched rather than the visible text, so the secret can't stay behind in an
  // attribute either.
  await see(() => expect(document.body.innerHTML).not.toContain(secret));
  expect(text()).toContain('Charts cvw_');
  await press('Revoke Charts');
  await see(() => expect(text()).toContain('There are no tokens yet.'));
  // The same message was accepted with 200 before the token was revoked.
  expect(await sendFrom(url, signal)).toBe(401);
});

test('every new token stays visible until the user closes it', async () => {
  const shown = () => document.querySelectorAll('.new-token').length;
  await show(<WebhookPanel />);
  await press('Create token');
  await see(() => expect(shown()).toBe(1));
  await restHand();
  await press('Create token');
  await see(() => expect(shown()).toBe(2));
  // Closes one of the two tokens and must leave the other, whose secret may not have been copied
  // yet.
  await press('Done');
  await see(() => expect(shown()).toBe(1));
});

test('a payout destination is saved only when it is complete, without details of the old one', async () => {
  // Bank accounts and e-wallets both keep their number under "nomor", so the old 123 could easily
  // slip into the new form.
  await call('PUT /referral/destination', { jenis: 'bank', detail: { bank: 'BCA', nomor: '123', atas_nama: 'Rafi' } });
  await show(<ReferralPanel />);
  await see(() => expect(value('Account number')).toBe('123'));
  await press('E-wallet');
  await see(() => expect(value('Phone number')).toBe(''));
  await type('Provider', 'Dana');
  expect(isOff('Save')).toBe(true);
  // Spaces are removed, but the leading zero stays because the number is kept as text.
  await type('Phone number', ' 0812 ');
  await press('Save');
  await see(() => expect(text()).toMatch(/Payouts can go here from .*\d:\d\d/));
  expect(await call('GET /referral/destination')).toMatchObject({
    jenis: 'ewallet',
    detail: { provider: 'Dana', nomor: '0812' },
  });
  // The new destination is saved but counts only from the time shown, so no payout can be
  // requested yet.
  expect(isOff('Request payout')).toBe(true);
});

test('a payout destination that could not be loaded does not look like none', async () => {
  await call('PUT /referral/destination', { jenis: 'kripto', detail: { jaringan: 'TRC20', alamat: 'T123' } });
  // The failure ends after two requests, so that "Retry" can load the stored destination.
  await control({ do: 'answer', method: 'GET', path: '/referral/destination', times: 2, status: 503 });
  await show(<ReferralPanel />);
  await see(() => expect(text()).toContain('could not be loaded'));
  // An empty form would suggest that nothing is stored, and invite the user to replace it.
  expect(text()).not.toContain('Where payouts go');
  await press('Retry');
  await see(() => expect(value('Address')).toBe('T123'));
  expect(text()).not.toContain('could not be loaded');
});

test('an invalid referral code is explained, and a valid one closes the card', async () => {
  await show(<ReferralPanel />);
  await type('Code', 'nobody');
  expect(value('Code')).toBe('NOBODY');
  await press('Use code');
  await see(() => expect(text()).toContain('Kode referral ini tidak berlaku.'));
  await type('Code', 'secure');
  await press('Use code');
  await see(() => expect(text()).not.toContain('Were you invited?'));
  // The refusal is explained on the card, so no separate notice may appear.
  expect(told()).toEqual([]);
});
