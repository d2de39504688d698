/*
 * Works the zones tab, the positions card and the alerts tab by the labels of their controls,
 * against a service that the tests steer and read back. A test first arranges its state through
 * control, call or holdBack, then shows one component and presses or types. Outcomes that take
 * time are awaited with see. Where the screen alone proves too little, the stored data is asked
 * for through call.
 */
import { expect, test, vi } from 'vitest';
import { screenTest } from '#tests/screenTest';
import { AlertsTab } from '#trade/positions/alerts/AlertsTab';
import { PositionsCard } from '#trade/positions/PositionsCard';
import { ZonesTab } from '#trade/positions/zones/ZonesTab';

const { show, press, type, see, text, told, control, call, holdBack } = screenTest();

/**
 * A BUY zone from 4.7 to 4.9: at a price of 5 it still has to wait, at 4.8 the price is already
 * inside. The tests choose their price by this.
 */
const band = { zone_low: 4.7, zone_high: 4.9, direction: 'BUY', tf: 'H1', wick_filter: false };
const zone = { symbol: 'DOTUSDT', ...band, tp_mode: 'fixed', rr: '1:2', expire_hours: 24, leverage: 5 };

test('a zone is cancelled after a question, and gone from the list', async () => {
  await control({ do: 'setPrice', symbol: 'DOTUSDT', price: 5 });
  await call('POST /zones', zone);
  await show(<ZonesTab />);
  await press('Cancel DOTUSDT');
  await press('Yes, cancel it');
  await see(() => expect(told()).toEqual(['Zone DOTUSDT cancelled']));
  await see(() => expect(text()).not.toContain('DOT'));
  // A row could vanish from the screen alone, so the service is asked as well.
  const { items } = await call('GET /zones?kind=zone');
  expect(items.map(({ symbol }: { symbol: string }) => symbol)).not.toContain('DOTUSDT');
});

test('whoever turns off the wick filter of a zone around the price reads that it opens at once', async () => {
  await control({ do: 'setPrice', symbol: 'DOTUSDT', price: 4.8 });
  await call('POST /zones', { ...zone, wick_filter: true });
  await show(<ZonesTab />);
  await see(() => expect(text()).toContain('Awaits a wick'));
  await press('Edit DOTUSDT');
  // Checked before the press, so that the text found afterwards must come from turning the filter
  // off.
  expect(text()).not.toContain('won’t wait');
  await press('Off');
  await see(() => expect(text()).toContain('won’t wait'));
});

test('an impossible leverage is not sent, however it is typed', async () => {
  await control({ do: 'setPrice', symbol: 'DOTUSDT', price: 5 });
  await call('POST /zones', zone);
  await show(<ZonesTab />);
  await press('Edit DOTUSDT');
  // Separators must not shorten a number to a valid one: "1,000" read as 1 would be sent.
  for (const typed of ['1 234', '1,000', '50']) {
    await type('Leverage', typed);
    // The message of the round before has to go first, or the check after Save would pass on the
    // old one.
    await see(() => expect(text()).not.toContain('Enter a leverage'));
    await press('Save');
    await see(() => expect(text()).toMatch(/Enter a leverage from 1 to \d+\./));
  }
  await type('Leverage', '3');
  await press('Save');
  await see(async () =>
    expect((await call('GET /zones?kind=zone')).items).toContainEqual(
      expect.objectContaining({ symbol: 'DOTUSDT', leverage: 3 }),
    ),
  );
});

test('a part of a small position is closed as its question says, in whole steps of the exchange', async () => {
  const order = { pair: 'BTCUSDT', exchange: 'bybit', source: 'MANUAL', direction: 'long', type: 'market' };
  await call('POST /trade/place', { ...order, qty: '0.003', leverage: 5, sl_price: '1000' });
  await show(<PositionsCard />);
  await press('Close BTCUSDT bybit');
  await see(() =>
    expect(document.querySelector('[title="The quantity is below the minimum of Bybit."]')).not.toBeNull(),
  );
  await press('Close 50%');
  // Half of 0.003 is 0.0015, which is no whole step. It becomes 0.001, a third of the position, so
  // the button now says 33% and 0.002 stays open.
  await see(() => expect(text()).toContain('33% · 0.001000 BTCUSDT'));
  await press('Close 33%');
  await see(async () => expect(await call('GET /positions')).toContainEqual(expect.objectContaining({ qty: '0.002' })));
});

test('closing a part of a position does not wait for the smallest step of the exchange', async () => {
  const letGo = holdBack('/min-spec');
  await show(<PositionsCard />);
  await press('Close SUIUSDT bybit');
  await press('Close 50%');
  // Released only after both presses, so the choice of 50% has to work while the answer is
  // outstanding.
  letGo();
  await see(() => expect(text()).toContain('50% · 261.650000 SUIUSDT'));
});

test('a change that the service answers without a body is reported like any other', async () => {
  await control({ do: 'setPrice', symbol: 'DOTUSDT', price: 5 });
  await call('POST /zones', zone);
  await show(<ZonesTab />);
  await press('Edit DOTUSDT');
  await type('Leverage', '3');
  // Set after the tab has its zones, so only the saving meets the empty answer. Without a body
  // there is no symbol to name, and the notice shows a dash.
  await control({ do: 'answer', method: 'PATCH', path: '/zones/id/*', status: 204 });
  await press('Save');
  await see(() => expect(told()).toEqual(['Zone — updated']));
});

test('a position that can’t be rendered takes no order away', async () => {
  const log = vi.spyOn(console, 'error').mockReturnValue();
  // An entry with nothing but an id lacks what the card needs to draw it.
  await control({ do: 'answer', method: 'GET', path: '/positions', status: 200, body: [{ id: 'p1' }], times: 9 });
  await show(<PositionsCard />);
  await see(() => expect(text()).toContain('This part can’t be shown'));
  // If there is no second tab nothing is clicked, and the next expectation fails.
  document.querySelectorAll<HTMLElement>('[role=tab]')[1]?.click();
  await see(() => expect(text()).toContain('On exchange'));
  expect(log).toHaveBeenCalled();
});

test('a price alert that was reached and switched on again is active', async () => {
  const { items } = await call('GET /alerts');
  // Needs an alert in the service's data that was already reached; without one the destructuring
  // throws.
  const { id } = items.find(({ hit_at }: { hit_at: number | null }) => hit_at);
  await call(`PATCH /alerts/${id}`, { enabled: true });
  await show(<AlertsTab />);
  await see(() => expect(text()).toMatch(/Pricecrosses \S+ \S+ · 1×ACTIVE/));
});
