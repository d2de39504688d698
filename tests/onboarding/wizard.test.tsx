/*
 * Renders the first-steps wizard by itself and tests its rules for keys, risk profiles, moving
 * between steps and leaving. `goTo` sets the stored step before `Frame` is shown, since the wizard
 * opens where the service says the user left off. Failures are prepared with `control` just before
 * the press that should meet them. Outcomes are read from the visible text, from the notices
 * returned by `told`, and from what the service has stored.
 */
import { expect, test } from 'vitest';
import { currentPlace } from '#base/address';
import { credentialsQuery } from '#core/data/exchangeKeys';
import { onboardingStateQuery } from '#core/data/profile';
import { askAnew } from '#core/query/askAnew';
import { queryClient } from '#core/query/queryClient';
import { FirstSteps, useFirstSteps } from '#shell/FirstSteps';
import { screenTest } from '#tests/screenTest';

const { show, press, restHand, type, see, value, text, told, call, control } = screenTest('fresh');

/** Renders the first steps as the application frame does. */
function Frame() {
  // Once the steps are no longer due, only `all tabs` remains, and the tests take that text as the
  // sign that the wizard has closed.
  const { areDue, finish } = useFirstSteps();
  return areDue ? <FirstSteps hidden={false} onFinish={finish} /> : 'all tabs';
}

/**
 * Finds a risk profile by part of its label. It gives `undefined` if there is none, so the
 * callers' `?.` skips the click and a later expectation fails.
 */
const profile = (name: string) =>
  [...document.querySelectorAll('label')].find((label) => label.textContent?.includes(name));

/**
 * Counts from 0, so `goTo(1)` opens `Step 2 of 5`, where the exchange is chosen.
 */
const goTo = (step: number) => call('PATCH /onboarding/step', { step, completed_step: '' });

test('a key with the wrong mode can be sent with the right one, and is cleared once stored', async () => {
  await goTo(1);
  await show(<Frame />);
  await see(() => expect(text()).toContain('Step 2 of 5 · ~4 min remaining'));
  await press('OKXPerp · Spot');
  await type('API key', 'demo-key-1');
  await type('API secret', 'top secret');
  await type('Passphrase', 'many words');
  await press('Save and check the key');
  await press('Use DEMO');
  await see(() => expect(text()).toContain('OKX DEMO API key saved (encrypted).'));
  // Typed values do not appear in the page's text, so the inputs themselves are read. Joined into
  // one string, key, secret and passphrase are covered by a single pattern.
  expect([...document.querySelectorAll('input')].map(({ value }) => value).join()).not.toMatch(/demo-|secret|words/);

  await press('BybitPerp · Spot');
  await see(() => expect(text()).toContain('Your Bybit key'));
  // The success message belongs to OKX, so it must vanish with Bybit selected and return when OKX
  // is chosen again.
  expect(text()).not.toContain('API key saved');
  await press('OKXPerp · Spot');
  await see(() => expect(text()).toContain('OKX DEMO API key saved'));
});

test('a stored key that may withdraw money is called dangerous', async () => {
  await goTo(1);
  await show(<Frame />);
  await press('BybitPerp · Spot');
  await type('API key', 'withdraw-key-1');
  await type('API secret', 'top secret');
  await press('Save and check the key');
  await see(() => expect(text()).toContain('Withdraw permission is ON at Bybit.'));
});

test('while the stored keys fail to load, the form says that it may replace one', async () => {
  await goTo(1);
  // Prepared before the query is reset and the wizard rendered, so that the keys cannot be loaded
  // in between.
  await control({ do: 'answer', method: 'GET', path: '/profile/api-credentials', status: 503, times: 9 });
  // The page may know them already.
  queryClient.resetQueries({ queryKey: credentialsQuery().queryKey });
  await show(<Frame />);
  await press('BybitPerp · Spot');
  await see(() => expect(text()).toContain('It is not known yet whether there is a key here already.'));
});

test('after a lost answer, a stored key is found and need not be typed again', async () => {
  await goTo(1);
  await show(<Frame />);
  await press('BybitPerp · Spot');
  await type('API key', 'good-key-1');
  await type('API secret', 'top secret');
  // The connection is cut after the service has done its work: the key is stored, but the page
  // never hears of it. The wizard has to look up the stored keys to find out.
  await control({ do: 'answer', method: 'POST', path: '/profile/api-credentials', cut: 'after' });
  await press('Save and check the key');
  await see(() => expect(text()).toContain('Bybit LIVE API key saved (encrypted).'));
  expect(told()).toEqual([expect.stringContaining('It MAY still have worked.')]);
});

// Four ways to leave the form, the last of them by choosing another exchange. Each must ask first,
// keep the secret on Cancel, and drop it once leaving is confirmed.
test.each(['Next', 'Back', 'Skip for now ✕', 'OKXPerp · Spot'])(
  '"%s" asks before a typed key is lost',
  async (leave) => {
    await goTo(1);
    await show(<Frame />);
    await press('BybitPerp · Spot');
    await type('API secret', 'top secret');
    await press(leave);
    await see(() => expect(text()).toContain('The Bybit key that you have typed isn’t saved yet.'));
    await press('Cancel');
    expect(value('API secret')).toBe('top secret');
    await restHand();
    await press(leave);
    await press('Yes, leave it');
    // The field itself may be gone by now, so the test searches for the typed value anywhere on
    // the page.
    await see(() => expect(document.querySelector('[value="top secret"]')).toBeNull());
  },
);

test('the saved risk profile is preselected, and a new one is saved before the next step opens', async () => {
  await goTo(2);
  // Leverage of 5 and a risk of 0.50 percent are the figures of the Conservative profile, which is
  // how the wizard recognises it.
  await call('PATCH /profile/risk-overrides', { default_leverage: 5, risk_pct_per_trade: '0.50' });
  await show(<Frame />);
  const chosen = () => document.querySelector('label:has(:checked) b')?.textContent;
  await see(() => expect(chosen()).toBe('Conservative'));

  profile('Aggressive')?.click();
  // The first attempt to save is refused, so the wizard must stay on step 3 and report the reason.
  // The second press gets through, and the stored values are then those of the Aggressive profile.
  await control({ do: 'answer', method: 'PATCH', path: '/profile/risk-overrides', status: 400, body: 'Not now' });
  await press('Next');
  await see(() => expect(told()).toEqual(['Not now']));
  expect(text()).toContain('Step 3 of 5');
  await press('Next');
  await see(() => expect(text()).toContain('Step 4 of 5'));
  expect(await call('GET /profile/risk-overrides')).toEqual({ default_leverage: 20, risk_pct_per_trade: '2.0' });
});

test('after going back, a refetch does not move the user forward', async () => {
  await goTo(3);
  await show(<Frame />);
  await press('Back');
  await press('Back');
  await see(() => expect(text()).toContain('Step 2 of 5'));
  // Fetches the stored state again while the user has gone back. The answer must not override the
  // step on screen.
  await askAnew(onboardingStateQuery().queryKey);
  expect(text()).toContain('Step 2 of 5');
  await press('BybitPerp · Spot');
  await press('Next');
  await see(() => expect(text()).toContain('Step 3 of 5'));
  // Moving on from the second step stores 2, although the user had already been at 3.
  expect(await call('GET /onboarding/state')).toMatchObject({ step: 2 });
});

test('the last step opens the grid builder and sets the daily loss limit that was shown with the profile', async () => {
  await goTo(2);
  await show(<Frame />);
  // The limit of 1.5 percent promised here is the one that must be stored when the set-up is
  // finished.
  await see(() => expect(profile('Conservative')?.textContent).toContain('Daily stop1.5%'));
  profile('Conservative')?.click();
  await press('Next');
  await press('Finish setup');
  await see(() => expect(text()).toContain('No API key yet'));
  await press('Set up the Grid Bot');
  // The last button both finishes the wizard and changes the address, so the test checks the place
  // as well as the closed wizard.
  await see(() => expect(currentPlace().query.get('bview')).toBe('earn-grid-new'));
  expect(text()).toContain('all tabs');
  expect(await call('GET /profile/risk-overrides')).toMatchObject({ safety_daily_loss_pct: 1.5 });
});

test('the first steps can be skipped, and stay open if that fails', async () => {
  await show(<Frame />);
  // Only the first attempt is refused. The wizard stays open, so the same button can be pressed
  // again and then closes it.
  await control({ do: 'answer', method: 'POST', path: '/onboarding/skip', status: 400, body: 'Not now' });
  await press('Skip for now ✕');
  await see(() => expect(told()).toEqual(['Not now']));
  await restHand();
  await press('Skip for now ✕');
  await see(() => expect(text()).toContain('all tabs'));
});
