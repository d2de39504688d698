// @vitest-environment happy-dom
import { expect, test } from 'vitest';
import { draw } from '#base/draw';
import { toDcaBot } from '#engines/bots/DcaBot';
import { wireDca } from '#engines/bots/sampleBots';
import { FilterHealth } from './FilterHealth';

// The four rows cross both directions with both sides, because the hint's wording depends on the
// two together: `above` reads as a buy rule for a long bot and as a sell rule for a short one.
test.each([
  ['long', 'above', 'beli saat harga DI ATAS'],
  ['long', 'below', 'beli saat harga DI BAWAH'],
  ['short', 'above', 'jual saat harga DI ATAS'],
  ['short', 'below', 'jual saat harga DI BAWAH'],
])('the page of a %s bot with its EMA filter set to “%s” says “%s”', async (direction, side, said) => {
  // The filter has to be in the list as well as in the parameters, since the hint is drawn just
  // for listed filters.
  const filters = { signal_filters: ['ma_position'], signal_filter_params: { ma_position: { direction: side } } };
  await draw(<FilterHealth bot={toDcaBot({ ...wireDca, ...filters, direction }, 0)} />);
  expect(document.body.textContent).toContain(said);
});
