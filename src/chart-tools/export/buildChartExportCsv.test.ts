/*
 * Checks how single values become cells, and then the layout of a whole export.
 */
import { expect, test } from 'vitest';
import { csvCell } from '#base/csvCell';
import { buildChartExportCsv } from './buildChartExportCsv';

const EMPTY = {
  exported_at: '2026-03-01T08:00:00Z',
  zones: [],
  positions: [],
  closed_trades: [],
  indicator_config: {},
};

// Text that a spreadsheet would take for a formula gets an apostrophe in front. Text that is a
// plain number, even with a sign or an exponent, stays as it is.
test.each([
  [null, ''],
  [undefined, ''],
  [-5.2, '-5.2'],
  [true, 'true'],
  ['a, "b"', '"a, ""b"""'],
  ['two\rrows', '"two\rrows"'],
  [{ tp: [1] }, '"{""tp"":[1]}"'],
  ['-5.20', '-5.20'],
  ['+1e-7', '+1e-7'],
  ['=HYPERLINK("x")', '"\'=HYPERLINK(""x"")"'],
  ['-2+3', "'-2+3"],
  ['@SUM(A1)', "'@SUM(A1)"],
])('%o becomes the cell %s', (value, cell) => {
  expect(csvCell(value)).toBe(cell);
});

test('drawings of all pairs come first, and empty sections are left out', () => {
  const label = { id: '=1,2', type: 'text', text: 'say "hi"' };
  // The columns come from the first position, so `extra` is dropped and the missing pair leaves an
  // empty cell.
  const csv = buildChartExportCsv(
    {
      ...EMPTY,
      positions: [
        { pair: 'BTCUSDT', note: null },
        { note: 'a,b', extra: 1 },
      ],
      indicator_config: { rsi: { on: true } },
    },
    new Map([
      ['BTCUSDT', [label]],
      ['ETHUSDT', [null]],
    ]),
  );
  // Quotes in the label are escaped twice: JSON puts a backslash before them, then CSV doubles
  // them.
  expect(csv).toBe(`# Chart Export — 2026-03-01T08:00:00Z

# SECTION: DRAWINGS
symbol,type,id,data_json
BTCUSDT,text,"'=1,2","{""id"":""=1,2"",""type"":""text"",""text"":""say \\""hi\\""""}"
ETHUSDT,,,"null"

# SECTION: OPEN_POSITIONS
pair,note
BTCUSDT,
,"a,b"

# SECTION: INDICATOR_CONFIG
config_json,"{""rsi"":{""on"":true}}"
`);
  // The heading of the drawings stays even when there are none.
  expect(buildChartExportCsv(EMPTY, new Map()).endsWith('data_json\n')).toBe(true);
});
