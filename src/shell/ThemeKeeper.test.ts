/*
 * Checks when ThemeKeeper saves a theme, when it adopts one and when it does neither. A fake
 * service records both kinds of call and leaves each save open until a test settles it, so changes
 * can be placed before, during and after a save.
 */
import { expect, test } from 'vitest';
import type { ThemeMode } from '#ui/theme';
import { ThemeKeeper } from './ThemeKeeper';

/** A keeper whose service gives its answers one by one, when the test says so. */
function keeperAt(shown: ThemeMode) {
  const saved: ThemeMode[] = [];
  const adopted: ThemeMode[] = [];
  // Settles the latest save only, since each save replaces it. Before the first save, both
  // functions do nothing.
  let settle = { answer: () => {}, fail: () => {} };
  const keeper = new ThemeKeeper(shown, {
    adopt: (mode) => adopted.push(mode),
    save(mode) {
      saved.push(mode);
      return new Promise<void>((resolve, reject) => {
        settle = { answer: resolve, fail: () => reject(new Error('refused')) };
      });
    },
  });
  // The timeout lets all pending promise callbacks run first, so the keeper has already begun its
  // next save, or finished, when this returns.
  const answered = async (how: 'answer' | 'fail' = 'answer') => {
    settle[how]();
    await new Promise((resolve) => setTimeout(resolve, 0));
  };
  return { keeper, saved, adopted, answered };
}

// The second `light` is already shown and is ignored. `dark` then equals what the service has, so
// it needs no saving either.
test('the user’s preferences win when they arrive, and an earlier choice is not sent', () => {
  const { keeper, saved, adopted } = keeperAt('system');
  keeper.userSees('light', true);
  keeper.serviceHas('dark');
  keeper.userSees('light', true);
  keeper.userSees('dark', true);
  expect(adopted).toEqual(['dark']);
  expect(saved).toEqual([]);
});

// `light` is sent at once, and the other three only replace the theme to be kept. Its answer
// therefore leads straight to `system`, skipping the two between. The service's `light` arrives
// during that second save and is not adopted; `system` arrives after it and is.
test('after quick changes the last choice stays, whatever the service answers meanwhile', async () => {
  const { keeper, saved, adopted, answered } = keeperAt('dark');
  keeper.serviceHas('dark');
  for (const mode of ['light', 'dark', 'light', 'system'] as const) keeper.userSees(mode, true);
  expect(saved).toEqual(['light']);
  await answered();
  keeper.serviceHas('light');
  await answered();
  keeper.serviceHas('system');
  expect(saved).toEqual(['light', 'system']);
  expect(adopted).toEqual(['dark', 'system']);
});

// The failed `light` still counts as kept, so `dark` differs from it and is sent.
test('a change that could not be saved does not stop the next one', async () => {
  const { keeper, saved, answered } = keeperAt('dark');
  keeper.serviceHas('dark');
  keeper.userSees('light', true);
  await answered('fail');
  keeper.userSees('dark', true);
  await answered();
  expect(saved).toEqual(['light', 'dark']);
});

// `dark` equals the last theme known from the service, yet it is sent, because the other tab may
// have saved `light` meanwhile.
test('a choice from another tab is not saved, but the next choice here always is', () => {
  const { keeper, saved } = keeperAt('dark');
  keeper.serviceHas('dark');
  keeper.userSees('light', false);
  expect(saved).toEqual([]);
  keeper.userSees('dark', true);
  expect(saved).toEqual(['dark']);
});
