// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { goTo } from '#base/address';
import { currentAddress } from '#base/pageHistory';
import { openInboxPlace } from './openInboxPlace';

// The third address has no tab and counts as Settings, so its panel stays. In the fourth, the
// panel that the notice names replaces the open one.
test.each([
  ['/?tab=Trade&panel=chart', { tab: 'Settings' }, '/?tab=Settings'],
  ['/?tab=Trade&panel=chart', { tab: 'Trade', pair: 'ETHUSDT' }, '/?tab=Trade&panel=chart&pair=ETHUSDT'],
  ['/settings?panel=account', { tab: 'Settings' }, '/settings?panel=account&tab=Settings'],
  ['/settings?panel=notif', { tab: 'Settings', panel: 'account' }, '/settings?panel=account&tab=Settings'],
] as const)(
  'a notice without a panel keeps the one that is open only within its tab: from %s to %o',
  (here, place, there) => {
    // The address outlives a case, so each one sets its own start.
    goTo(here);
    openInboxPlace(place);
    expect(currentAddress()).toBe(there);
  },
);
