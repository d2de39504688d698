import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';

const SCREENS = 'the screens';

/** Order of the rooms: each may import those before it. Any other folder of `src/` is a screen. */
const ORDER = [
  ...['base', 'records', 'i18n', 'engines', 'core', 'ui', 'blocks', 'charting', 'chart-tools', 'chart'],
  ...[SCREENS, 'shell', 'workbench', 'main.tsx'],
  // Nothing in `src/` may import these.
  ...['service', 'tests', 'scripts', 'bench'],
];

/** Rooms that may import less than their place in the order allows. */
const ONLY: { readonly [room: string]: readonly string[] } = {
  ui: ['base', 'i18n'],
  service: ['base', 'records', 'engines'],
  'worker.ts': ['base'],
};

const placeOf = (room: string) => ORDER.indexOf(ORDER.includes(room) ? room : SCREENS);

const mayImport = (room: string, other: string): boolean =>
  room === other || (ONLY[room]?.includes(other) ?? placeOf(other) < placeOf(room));

test.each([
  ['core', 'engines', true],
  ['core', 'ui', false],
  ['ui', 'core', false],
  ['a-new-screen', 'chart', true],
  ['a-new-screen', 'journal', false],
  ['chart', 'a-new-screen', false],
  ['shell', 'a-new-screen', true],
  ['workbench', 'service', false],
  ['service', 'core', false],
])('may %s import %s? %s', (room, other, isAllowed) => expect(mayImport(room, other)).toBe(isAllowed));

const modules = ['src', 'service'].flatMap((folder) =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .filter((path) => /\.tsx?$/.test(path))
    .map((path) => `${folder}/${path.replaceAll('\\', '/')}`),
);

test('a room imports only rooms before it', () => {
  const faults = modules.flatMap((path) => {
    const room = path.replace('src/', '').split('/')[0] ?? '';
    // Any text like '#core/…' counts, which covers `import()` and `vi.mock` too.
    const imported = [...readFileSync(path, 'utf8').matchAll(/['"`]#([\w-]+)\//g)].map(([, name = '']) => name);
    return imported.filter((other) => !mayImport(room, other)).map((other) => `${path} imports #${other}/…`);
  });
  expect(faults).toEqual([]);
});

test('no two modules differ only in case or ending, because macOS and Windows would load one for the other', () => {
  const names = modules.map((path) => path.replace(/\.tsx?$/, '').toLowerCase());
  expect(names.filter((name, place) => names.indexOf(name) !== place)).toEqual([]);
});
