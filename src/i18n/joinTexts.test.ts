import { expect, test } from 'vitest';
import { joinTexts } from './joinTexts';

test('two parts of a namespace cannot hold the same key', () => {
  expect(joinTexts({ title: 'Jurnal' }, { empty: 'Belum ada trade' })).toEqual({
    title: 'Jurnal',
    empty: 'Belum ada trade',
  });
  expect(() => joinTexts({ title: 'Jurnal' }, { title: 'Statistik' })).toThrow('title');
});
