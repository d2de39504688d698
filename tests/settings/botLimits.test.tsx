/*
 * Renders the bot settings and the danger zone as an admin, works their controls, and compares
 * what the page says with what the service has stored. Tests about limits begin with showLimits,
 * which replaces the stored overrides before it renders the panel, and they read the result back
 * through stored. The danger zone tests prepare the service's answers with control instead, so
 * that a refusal or a partly failed close can be shown. Checks that depend on a request are
 * wrapped in see.
 */
import { expect, test } from 'vitest';
import BotConfigPanel from '#settings/bots/BotConfigPanel';
import DangerZonePanel from '#settings/danger/DangerZonePanel';
import { screenTest } from '#tests/screenTest';

const { show, press, type, value, see, text, told, control, call } = screenTest('admin');

const RISK = '/profile/risk-overrides';
const stored = () => call(`GET ${RISK}`);

async function showLimits(limits: object): Promise<void> {
  // The DELETE removes what an earlier test stored, so limits holds the only overrides. The panel
  // is rendered last, because it has to load these values.
  await call(`DELETE ${RISK}`);
  await call(`PATCH ${RISK}`, limits);
  await show(<BotConfigPanel />);
}

/** Types a limit and leaves the field. */
async function set(name: string, typed: string): Promise<void> {
  await type(name, typed);
  // The instanceof check also covers null, and elements that have no blur method.
  if (document.activeElement instanceof HTMLElement) document.activeElement.blur();
}

// Out of range values are moved to the nearest bound, 0 to 1 and 250 to 90. Fractions are rounded,
// 2.6 to 3, and an empty field stores null, which means no limit.
test.each([
  ['0', 1],
  ['250', 90],
  ['2.6', 3],
  ['', null],
])('a daily loss limit of "%s" is saved as %s', async (typed, saved) => {
  await showLimits({ safety_daily_loss_pct: 20 });
  // No row expects 20, so the last check can't pass on the old value.
  await see(() => expect(value('Daily loss limit (% per day)')).toBe('20'));
  await set('Daily loss limit (% per day)', typed);
  await see(async () => expect((await stored()).safety_daily_loss_pct).toBe(saved));
});

test('only "Unlimited" removes the limit on trades per day, and it cancels a typed one', async () => {
  await showLimits({ max_trades_per_day: 5, safety_streak_n: 3, safety_streak_cooldown_min: 60 });
  await see(() => expect(text()).toContain('at most 5 trades per day'));
  await set('Max trades per day', '');
  // Unlike the daily loss limit, this field returns to its stored value when it is emptied.
  expect(value('Max trades per day')).toBe('5');
  await set('Max trades per day', '20');
  await press('Unlimited');
  // Emptying the streak length leaves its cooldown of 60 minutes alone.
  await set('Losing streak (losses in a row)', '');
  await see(async () =>
    expect(await stored()).toMatchObject({
      max_trades_per_day: null,
      safety_streak_n: null,
      safety_streak_cooldown_min: 60,
    }),
  );
  expect(text()).toContain('Now: unlimited');
});

test('choices are saved at once, and switched off with the values that the service expects', async () => {
  await showLimits({ risk_pct_per_trade: '4.98', safety_require_sl: true });
  await see(() => expect(text()).toContain('Now 4.98% per trade'));
  // Each button is named after its present state, so pressing it switches the setting off. One is
  // then stored as null, the other as false.
  await press('Required');
  await press('On');
  await see(async () =>
    expect(await stored()).toMatchObject({ safety_require_sl: null, journal_dd_alert_enabled: false }),
  );
  await press('◕ Aggressive10% per trade');
  await see(async () => expect((await stored()).risk_pct_per_trade).toBe('10'));
});

test('without a limit on manual positions the slider says "unlimited", and a limit of 1 can be chosen and removed', async () => {
  await showLimits({});
  const slider = () => document.querySelector<HTMLInputElement>('[aria-label="Max manual positions"]');
  await see(() => expect(slider()?.getAttribute('aria-valuetext')).toBe('unlimited'));
  await type('Max manual positions', '1');
  await see(async () => expect((await stored()).max_pos_manual).toBe(1));
  await see(() => expect(text()).toContain('1 / 20'));
  // Position 0 of the slider stands for no limit and is stored as null, never as the number 0.
  await type('Max manual positions', '0');
  await see(async () => expect((await stored()).max_pos_manual).toBeNull());
  expect(slider()?.getAttribute('aria-valuetext')).toBe('unlimited');
});

test('after a reset all fields show the defaults', async () => {
  await showLimits({ risk_pct_per_trade: '10', default_leverage: 75, max_pos_manual: 9 });
  await see(() => expect(text()).toContain('75×'));
  await press('Reset to defaults');
  const dialog = () => document.querySelector('[role="dialog"]');
  await see(() => expect(dialog()?.textContent).toContain('Risk per trade10%'));
  // The last button confirms. Without a dialog the list is empty, nothing is clicked, and the wait
  // below fails.
  [...(dialog()?.querySelectorAll('button') ?? [])].at(-1)?.click();
  // The default has to be there too, since an empty page would also lack the old limits.
  const shown = () => ['9 / 20', '75×', 'Now 1% per trade'].map((limit) => text().includes(limit));
  await see(() => expect(shown()).toEqual([false, false, true]));
});

test('pausing and resuming all trading ask first, and a refusal is explained', async () => {
  await show(<DangerZonePanel />);
  await press('Pause all');
  await press('Yes, pause all');
  await see(() => expect(text()).toContain('Trading is paused.'));
  // Set only after the pause has worked, so that just the resume is refused.
  await control({ do: 'answer', method: 'POST', path: '/bot/resume', status: 409, body: { detail: 'Not now' } });
  await press('Resume');
  await press('Yes, resume');
  await see(() => expect(text()).toContain('✗ Not now'));
  expect(text()).toContain('Trading is paused.');
});

test('an emergency close tells how many positions were closed, and which ones failed', async () => {
  const report = { closed_count: 3, failed_count: 2, detail: 'SOLUSDT, XRPUSDT' };
  await control({ do: 'answer', method: 'POST', path: '/bot/emergency-stop', status: 200, body: report });
  await show(<DangerZonePanel />);
  await press('Emergency close AUTO positions');
  await type('Type DARURAT to continue', 'darurat');
  // A missing button gives undefined, which fails here as well.
  expect(document.querySelector('[role="dialog"] .danger')?.matches(':disabled')).toBe(true);
  await type('Type DARURAT to continue', 'DARURAT');
  await press('Yes, emergency close');
  const outcome = 'AUTO is paused. Closed 3 positions · 2 failed (SOLUSDT, XRPUSDT)';
  await see(() => expect(text()).toContain(`⚠ ${outcome}`));
  expect(told()).toEqual([outcome]);
});
