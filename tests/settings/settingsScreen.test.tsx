/*
 * Opens the settings screen at a given address and checks which panel appears, what happens to the
 * address, and how the account panel deals with refusals and missing answers. open sets the
 * address first and then renders, so the screen starts as if a link had been followed. panel and
 * listed read the heading and the marked menu entry, which have to agree. Several tests change
 * data directly in the service, to act as another tab.
 */
import { expect, test } from 'vitest';
import { goTo } from '#base/address';
import { profileQuery } from '#core/data/profile';
import { queryClient } from '#core/query/queryClient';
import SettingsScreen from '#settings/SettingsScreen';
import { screenTest } from '#tests/screenTest';
import { ThemeProvider } from '#ui/ThemeProvider';

const { show, press, see, text, told, call, control } = screenTest();

async function open(query: Readonly<Record<string, string>>): Promise<void> {
  goTo({ path: '/settings', query });
  await show(
    <ThemeProvider>
      <SettingsScreen />
    </ThemeProvider>,
  );
}

/**
 * Undefined as long as no panel is shown, which the tests use as a state of its own.
 */
const panel = () => document.querySelector('.settings-panel h2')?.textContent;
const listed = () => document.querySelector('[aria-current="page"]')?.textContent;

test('the address names the panel, and an unknown name shows none', async () => {
  await open({ panel: 'moon' });
  expect([panel(), listed()]).toEqual([undefined, undefined]);
  await press('Account');
  await see(() => expect([panel(), listed()]).toEqual(['Account', 'Account']));
  expect(window.location.search).toBe('?panel=account');
  await press('Profile');
  await see(() => expect(panel()).toBe('Profile'));
  // Profile is the first panel and needs no name in the address.
  expect(window.location.search).toBe('');
});

test('a panel that the user can not see leads to the first one, and adds nothing to the history', async () => {
  // With the program off and all amounts at zero, the user has no use for the referral panel, and
  // it is not offered.
  const nothing = { program_on: false, saldo_final_usd: '0', saldo_pending_usd: 0, jumlah_diajak: 0 };
  await control({ do: 'answer', method: 'GET', path: '/referral/me', times: 9, status: 200, body: nothing });
  const { length } = window.history;
  await open({ panel: 'referral' });
  // Nothing is shown until the answer has arrived, because only then is it known whether the panel
  // exists for this user.
  expect(panel()).toBeUndefined();
  await see(() => expect(panel()).toBe('Profile'));
  expect(window.location.search).toBe('');
  // The one new entry comes from open itself, so the redirect has replaced it instead of adding
  // another.
  expect(window.history.length).toBe(length + 1);
});

// The last row has a code that the page does not know, which leads to the general message.
test.each([
  [{ link_ok: '1' }, 'Telegram has been successfully linked to this account.'],
  [{ link_error: 'telegram_already_linked_other' }, 'This Telegram account is already linked to another account.'],
  [{ link_error: 'something_new' }, 'Failed to link Telegram. Please try again.'],
])('the return from Telegram with %j is explained', async (brought, said) => {
  await open({ ...brought, debug: 'ws' });
  await see(() => expect(text()).toContain(said));
  // What Telegram brought is removed, so a reload does not repeat the message, but unrelated
  // parameters stay.
  expect(window.location.search).toBe('?debug=ws&panel=account');
});

test('changing one preference keeps what another tab has changed meanwhile', async () => {
  await open({ panel: 'account' });
  await press('Indonesia');
  await see(async () => expect(await call('GET /profile/preferences')).toMatchObject({ language: 'id' }));
  // The page does not know of this change. If it sent all its preferences with the next choice,
  // the old time zone would come back.
  await call('PATCH /profile/preferences', { timezone: 'Asia/Tokyo' });
  await press('English');
  await see(async () =>
    expect(await call('GET /profile/preferences')).toMatchObject({ language: 'en', timezone: 'Asia/Tokyo' }),
  );
  // A time zone that is not offered is shown as it is stored.
  await see(() => expect(text()).toContain('Asia/Tokyo'));
});

test('a language that could not be saved can be chosen again', async () => {
  await open({ panel: 'account' });
  await press('Indonesia');
  // The first choice has to be stored before the failure is prepared, or it would be the one
  // refused.
  await see(async () => expect(await call('GET /profile/preferences')).toMatchObject({ language: 'id' }));
  await control({ do: 'answer', method: 'PATCH', path: '/profile/preferences', status: 503, body: {} });
  const isChosen = (language: string) =>
    [...document.querySelectorAll('label')].find(({ textContent }) => textContent === language)?.querySelector('input')
      ?.checked;
  await press('English');
  await see(() => expect(told()).toHaveLength(1));
  // The mark has to return to the stored language, because pressing a radio button that is already
  // checked changes nothing and would send no request.
  await see(() => expect([isChosen('English'), isChosen('Indonesia')]).toEqual([false, true]));
  await press('English');
  await see(async () => expect(await call('GET /profile/preferences')).toMatchObject({ language: 'en' }));
});

test('an account with open positions can not be deleted, and the page names what is in the way', async () => {
  // The texts below are English, so the language is set before the screen opens.
  await call('PATCH /profile/preferences', { language: 'en' });
  await open({ panel: 'account' });
  await press('Delete account');
  await press('Yes, delete my account');
  await see(() => expect(text()).toContain('Not yet: something is still active.'));
  expect(text()).toMatch(/Open positions: \d/);
  // The page explains the refusal itself, with the number of positions, so no notice is added.
  expect(told()).toEqual([]);
});

test('all devices can be signed out while their list fails to load', async () => {
  // Nine failures cover repeated loading too. Signing out everywhere must not depend on the list.
  await control({ do: 'answer', method: 'GET', path: '/auth/sessions', status: 503, times: 9 });
  await open({ panel: 'account' });
  await see(() => expect(text()).toContain('Failed to load sessions.'));
  await press('Log out');
  await see(() => expect(told()).toEqual([expect.stringContaining('Logged out of all devices.')]));
});

test('recovery codes can not be renewed without a second factor', async () => {
  await open({ panel: 'account' });
  await see(() => {
    // The button is found by its title, which tells the user why it is off.
    const renew = document.querySelector('[title="Turn on two-step verification first"]');
    expect([renew?.textContent, renew?.getAttribute('aria-disabled')]).toEqual(['New codes', 'true']);
  });
});

test('the link for an unverified email address can be sent again', async () => {
  const profile = await call('GET /profile');
  const unconfirmed = { ...profile, email_verified: false };
  await control({ do: 'answer', method: 'GET', path: '/profile', times: 9, status: 200, body: unconfirmed });
  // The profile may already be cached, so it is loaded again once the changed answer is in place.
  await queryClient.refetchQueries(profileQuery());
  await open({ panel: 'account' });
  await see(() => expect(text()).toContain('Not verified yet'));
  await press('Send the link again');
  // Only the prepared answer calls the address unverified. The service itself knows it as verified
  // and says so.
  await see(() => expect(text()).toContain('This address is verified already.'));
});

test('a request without an answer is not reported as failed', async () => {
  // The request ends without an answer, so the page can't know whether the service has acted on
  // it.
  await control({ do: 'answer', method: 'POST', path: '/auth/2fa/enable', cut: 'after' });
  await open({ panel: 'account' });
  await press('Authenticator app');
  await see(() => expect(text()).toContain('It MAY still have worked. Check before trying again.'));
});
