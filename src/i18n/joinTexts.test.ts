/*
 * Tests how dictionary parts merge: `joinTexts` refuses a repeated key, and `joinNamespaces`
 * builds one namespace from a file or from a whole folder.
 */
import { expect, test } from 'vitest';
import { joinNamespaces } from './joinNamespaces';
import { joinTexts } from './joinTexts';

test('two parts of a namespace cannot hold the same key', () => {
  expect(joinTexts({ title: 'Jurnal' }, { empty: 'Belum ada trade' })).toEqual({
    title: 'Jurnal',
    empty: 'Belum ada trade',
  });
  // `toThrow` looks for this text within the message, so the error has to name the repeated key.
  expect(() => joinTexts({ title: 'Jurnal' }, { title: 'Statistik' })).toThrow('title');
});

test('a namespace is a file, or a folder of files', () => {
  const files = {
    './dash.ts': { dash: { title: 'Beranda' } },
    './journal/equity.ts': { equity: { equityTitle: 'Ekuitas' } },
    './journal/trades.ts': { trades: { tradesTitle: 'Trade' } },
  };
  expect(joinNamespaces(files)).toEqual({
    dash: { title: 'Beranda' },
    journal: { equityTitle: 'Ekuitas', tradesTitle: 'Trade' },
  });
});
