/*
 * Checks with tables of input and result how a file name is read from a header and then stripped
 * of folders and invisible characters.
 */
import { expect, test } from 'vitest';
import { dispositionFilename, safeFileName } from './fileNames';

// The encoded name wins wherever it stands. `%E0%A4%A` breaks off and can't be decoded, so the
// plain name is used.
test.each([
  ["attachment; filename*=UTF-8''candles%20BTC.csv", 'candles BTC.csv'],
  ["attachment; filename=a.csv; FILENAME*=utf-8''b.csv; size=3", 'b.csv'],
  ['attachment; filename="a.csv"; filename*=UTF-8\'\'%E0%A4%A', 'a.csv'],
  ['attachment; filename="a.csv"', 'a.csv'],
  ['attachment; filename= a.csv ; size=3', 'a.csv'],
  ['attachment; filename=""', null],
  ['attachment', null],
  [null, null],
])('the header %s names the file %s', (header, name) => {
  expect(dispositionFilename(header)).toBe(name);
});

test.each([
  ['candles-BTCUSDT-1h.csv', 'candles-BTCUSDT-1h.csv'],
  ['../../files/session.db', 'session.db'],
  ['C:\\Users\\a.csv', 'a.csv'],
  ['a\u0000\n.csv', 'a.csv'],
  ['a\u202Evsc.exe', 'avsc.exe'],
  ['files/..', ''],
  ['folder/', ''],
])('a file called %j is saved as %j', (name, safe) => {
  expect(safeFileName(name)).toBe(safe);
});
