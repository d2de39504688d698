// @vitest-environment happy-dom
import { expect, test, vi } from 'vitest';
import { goTo, openPage } from '#base/address';
import { openSignInPage } from './openSignInPage';

// Only openPage is replaced. The place that goTo sets is really read back by openSignInPage.
vi.mock('#base/address', async (original) => ({ ...(await original<object>()), openPage: vi.fn() }));

// The query is encoded as a whole, or pair would become a parameter of the sign-in page itself.
test.each([
  ['/', '/login'],
  ['/?tab=Trade&pair=BTCUSDT', '/login?next=%2F%3Ftab%3DTrade%26pair%3DBTCUSDT'],
  ['/settings', '/login?next=%2Fsettings'],
  ['/verify-email?token=once', '/login'],
])('from %s the sign-in page opens as %s', (here, address) => {
  goTo(here);
  openSignInPage();
  expect(openPage).toHaveBeenLastCalledWith(address);
});
