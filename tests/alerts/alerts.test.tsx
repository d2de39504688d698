/*
 * Drives the alerts screen as a user would and checks two sides of each action: the notices and
 * text on the screen, and the alert that the service has stored. The helpers come from a single
 * screenTest() call, so control and holdBack shape the answers that the shown screen then
 * receives. Prices and canned answers are therefore set before the step that needs them. The tests
 * centre on the market price, which an alert needs for checking its target and for its direction.
 */
import { expect, test, vi } from 'vitest';
import AlertsScreen from '#alerts/AlertsScreen';
import { pause } from '#base/pause';
import { queryClient } from '#core/query/queryClient';
import { screenTest } from '#tests/screenTest';

const { control, call, holdBack, show, press, restHand, type, see, text, told } = screenTest();

const open = () => show(<AlertsScreen onNav={vi.fn()} />);
/**
 * The high count keeps the same answer in place when the screen reads the list again, for example
 * after a save.
 */
const give = (path: string, status: number, body: unknown) =>
  control({ do: 'answer', method: 'GET', path, status, body, times: 9 });
/** Opens the dialog for a new alert on Bitcoin's price. */
async function beginRule(): Promise<void> {
  await open();
  await press('+ New rule');
  await type('Pair', 'btcusdt');
  // The pair was typed in lower case, so this text shows that the form has recognised it. Only
  // then do the tests go on to the price.
  await see(() => expect(text()).toContain('BTCUSDT · bybit'));
}
/**
 * Relies on the service listing the latest alert first.
 */
const newest = async () => (await call('GET /alerts')).items.at(0);

test('a price far off the market is refused for new and edited alerts', async () => {
  await control({ do: 'setPrice', symbol: 'BTCUSDT', price: 70_000 });
  await beginRule();
  // The dot is read as a decimal point, so this is 65 against a market at 70,000. With a comma, as
  // below, the same digits mean sixty-five thousand.
  await type('Target price', '65.000');
  await press('Create rule');
  await see(() =>
    expect(text()).toContain('“65” is too far from the market to be a price here. Write prices like 70000.'),
  );
  await type('Target price', '65,000');
  // Without this rest, a second press on the same button could count as a double click and be
  // dropped.
  await restHand();
  await press('Create rule');
  await see(() => expect(told()).toEqual(['Alert created']));

  // Nobody has chosen a direction, so the alert waits for the fall to its target.
  await press('Edit BTCUSDT below 65,000');
  await type('Target price', '66.000');
  await press('Save changes');
  await see(() => expect(text()).toContain('“66” is too far from the market'));
  // The target moves from below the market price of 70,000 to above it, which has to turn the
  // direction round.
  await type('Target price', '72,000');
  await restHand();
  await press('Save changes');
  // The edit dialog and the one before it close one after the other.
  await see(() => expect(document.querySelector('[role=dialog]:not([data-closed])')).toBeNull());
  // The price is on the other side of the market now, and the direction has followed it.
  expect(await newest()).toMatchObject({ target_price: '72000', direction: 'above' });
});

test('an alert waits for a market price to compare its own with, which also decides its direction', async () => {
  await control({ do: 'setPrice', symbol: 'BTCUSDT', price: 70_000 });
  const letGo = holdBack('/markets/pair/BTCUSDT');
  await beginRule();
  await type('Target price', '65000');
  await press('Create rule');
  await see(() => expect(told()).toEqual([expect.stringContaining('The service does not answer')]));
  await press('Create rule');
  // The price is released after the second press, so that attempt also begins without one and has
  // to wait.
  letGo();
  await see(() => expect(told()).toContain('Alert created'));
  expect(await newest()).toMatchObject({ direction: 'below', target_price: '65000' });
});

test('saving an alert keeps what another tab has changed meanwhile', async () => {
  await call('POST /alerts', {
    type: 'price',
    pair: 'BTCUSDT',
    exchange: 'bybit',
    direction: 'above',
    target_price: '90000',
  });
  await open();
  await press('Edit BTCUSDT above 90,000');
  // The dialog is already open with 90,000 in it when the stored price becomes 91,000.
  await call(`PATCH /alerts/${(await newest()).id}`, { target_price: 91_000 });
  await queryClient.invalidateQueries({ queryKey: ['alerts'] });
  // Expiry is the one thing changed here, so the save must leave the price at 91,000 and not write
  // back the 90,000 it opened with.
  await press('No limit');
  await press('Save changes');
  await see(() => expect(told()).toEqual(['Alert updated']));
  expect(await newest()).toMatchObject({ target_price: '91000', expiry_mode: 'never' });
});

test('an alert without a type is edited as a price alert', async () => {
  const terms = { pair: 'BTCUSDT', exchange: 'bybit', direction: 'above', target_price: '90000' };
  await call('POST /alerts', { type: 'price', ...terms });
  const { type: _, ...untyped } = await newest();
  await give('/alerts', 200, { items: [untyped] });
  await open();
  await press('Edit BTCUSDT above 90,000');
  await press('No limit');
  await press('Save changes');
  await see(() => expect(told()).toEqual(['Alert updated']));
});

test('if alerts fail to load, the list says so and still shows watched zones', async () => {
  await give('/alerts', 500, {});
  await give('/alerts/zone-watch', 200, [{ id: 'band', pair: 'DOTUSDT', zone_low: 1, zone_high: 2, enabled: true }]);
  await open();
  await see(() => expect(text()).toContain('Failed to load alerts. Retry'));
  expect(text()).toContain('1 – 2—');
});

test("the dialog can't be closed or changed while its alert is being created", async () => {
  await control({ do: 'answer', method: 'GET', path: '/markets/pair/BTCUSDT*', delayMs: 1500, times: 9 });
  await beginRule();
  await type('Target price', '65000');
  await press('Create rule');
  await pause(200);
  // Null means that no input is left enabled, radio buttons aside, which the selector leaves out.
  expect(document.querySelector('[role=dialog] input:enabled:not([type=radio])')).toBeNull();
  [...document.querySelectorAll('button')].find(({ textContent }) => textContent === 'Cancel')?.click();
  await pause(200);
  // A closing dialog can still be in the document with data-closed set, so the selector looks for
  // one that is open.
  expect(document.querySelector('[role=dialog]:not([data-closed])')).not.toBeNull();
  await see(() => expect(told()).toEqual(['Alert created']));
});
