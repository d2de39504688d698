// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { screenTest } from '#tests/screenTest';
import { ZonesTab } from '#trade/positions/zones/ZonesTab';

const { show, press, see, text, told, control, call } = screenTest();

test('a zone is cancelled after a question, and gone from the list', async () => {
  // The price has to be above the band before the zone is placed, so that the buy order waits and
  // there is something to cancel.
  await control({ do: 'setPrice', symbol: 'DOTUSDT', price: 5 });
  const band = { zone_low: 4.7, zone_high: 4.9, direction: 'BUY', tf: 'H1', wick_filter: false };
  // Placed before the tab is shown, so its first fetch already lists the zone.
  await call('POST /zones', { symbol: 'DOTUSDT', ...band, tp_mode: 'fixed', rr: '1:2', expire_hours: 24, leverage: 5 });
  await show(<ZonesTab />);
  await press('Cancel DOTUSDT');
  await press('Yes, cancel it');
  await see(() => expect(told()).toEqual(['Zone DOTUSDT cancelled']));
  await see(() => expect(text()).not.toContain('DOT'));
  // The service is asked as well, since a row could vanish from the screen alone.
  const { items } = await call('GET /zones?kind=zone');
  expect(items.map(({ symbol }: { symbol: string }) => symbol)).not.toContain('DOTUSDT');
});
