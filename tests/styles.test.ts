import { readdirSync, readFileSync } from 'node:fs';
import { dirname } from 'node:path';
import { expect, test } from 'vitest';

const FILES = readdirSync('src', { recursive: true, encoding: 'utf8' }).map((path) => path.replaceAll('\\', '/'));
const SHEETS = FILES.filter((path) => path.endsWith('.css'));

/** Selectors at the top level of a style sheet, including those inside `@media` and similar rules. */
function outerSelectors(sheet: string): readonly string[] {
  const selectors: string[] = [];
  const css = sheet.replace(/\/\*[\s\S]*?\*\//g, '');
  let depth = 0;
  let begin = 0;
  for (const { index, 0: mark } of css.matchAll(/[{};]/g)) {
    const text = css.slice(begin, index).trim();
    if (mark === '{') {
      // Rules inside a condition are as global as those outside it.
      if (depth === 0 && !/^@(media|supports|container|layer)\b/.test(text)) {
        if (!text.startsWith('@')) selectors.push(text);
        depth = 1;
      } else if (depth > 0) depth += 1;
    } else if (mark === '}' && depth > 0) depth -= 1;
    if (depth === 0) begin = index + 1;
  }
  return selectors;
}

test('top-level selectors are found without comments, conditions and nested rules', () => {
  const sheet = `/* .old {} */ @import "x.css"; .tile, .tile > a { color: red; &.on { top: 0 } .price { top: 0 } }
    @media (max-width: 768px) { .tile .name { top: 0 } } @keyframes turn { to { top: 0 } } .end { top: 0 }`;
  expect(outerSelectors(sheet)).toEqual(['.tile, .tile > a', '.tile .name', '.end']);
});

/** Selectors that begin a rule, each with its sheet and the class that it begins with. */
const BEGINNINGS = SHEETS.flatMap((path) =>
  outerSelectors(readFileSync(`src/${path}`, 'utf8'))
    .flatMap((each) => each.split(/,(?![^(]*\))/))
    .map((selector) => {
      const bare = selector.trim().replace(/^\[data-theme[^\]]*\] /, '');
      return { path, bare, own: /^\.([\w-]+)/.exec(bare)?.[1] };
    }),
);

test('a class begins the rules of one folder only, because the styles of all visited screens stay loaded', () => {
  const owners = new Map<string, Set<string>>();
  const faults: string[] = [];
  for (const { path, bare, own } of BEGINNINGS) {
    // The sheets in `ui/` belong together.
    const folder = path.startsWith('ui/') ? 'ui' : dirname(path);
    if (own) owners.set(own, (owners.get(own) ?? new Set()).add(folder));
    else if (folder !== 'ui') faults.push(`${path}: "${bare}" begins with no class of its own`);
  }
  const shared = [...owners].filter(([, folders]) => folders.size > 1).map(([own, folders]) => [own, ...folders]);
  expect([...faults, ...shared]).toEqual([]);
});

test('no screen has a class that begins the rules of another screen', () => {
  const isShared = (path: string) => /^(ui|blocks|chart|chart-tools)\//.test(path);
  const roomOf = (path: string) => path.split('/')[0];
  const owners = new Map(BEGINNINGS.flatMap(({ path, own }) => (isShared(path) ? [] : [[own, roomOf(path)]])));
  const faults = FILES.filter((path) => path.endsWith('.tsx') && !isShared(path)).flatMap((path) =>
    [...readFileSync(`src/${path}`, 'utf8').matchAll(/className="([^"]*)"|classes\('([^']*)'/g)]
      .flatMap(([, plain, first = '']) => (plain ?? first).split(' '))
      .filter((name) => owners.has(name) && owners.get(name) !== roomOf(path))
      .map((name) => `${path}: "${name}" belongs to ${owners.get(name)}`),
  );
  expect(faults).toEqual([]);
});

/** All selectors of a sheet, each after those that it is nested in. */
function nestedSelectors(sheet: string): readonly string[] {
  const selectors: string[] = [];
  const around: string[] = [];
  let text = '';
  for (const mark of sheet.replace(/\/\*[\s\S]*?\*\//g, '')) {
    if (mark === '{') {
      around.push(text.trim());
      selectors.push(around.filter((each) => !each.startsWith('@')).join(' '));
    }
    if (mark === '}') around.pop();
    text = '{};'.includes(mark) ? '' : text + mark;
  }
  return selectors;
}

/**
 * Selectors that make browsers check the whole page whenever an element is added or removed: `:has()` with an
 * attribute, and elements without a class inside of a `:has()` match.
 */
const SLOW = [
  /:has\((?:[^()]|\([^()]*\))*\[/,
  /:has\((?:[^()]|\([^()]*\))*\)[^,]*[\s>+~](?:\*|(?:div|span|button|td|th)\b[^\s,>+~]*)(?:,|$)/,
];
const isSlow = (selector: string) => SLOW.some((pattern) => pattern.test(selector));

test('no selector makes browsers check the whole page whenever an element is added or removed', () => {
  const sheet =
    '.a:has(> b) { > * { top: 0 } } .a:has(:not(b)) td.r, .b { top: 0 } .c { &:has(b) { > .d[e] { top: 0 } } } ' +
    '.a:has(> .b [c]) { top: 0 }';
  expect(nestedSelectors(sheet).filter(isSlow)).toEqual([
    '.a:has(> b) > *',
    '.a:has(:not(b)) td.r, .b',
    '.a:has(> .b [c])',
  ]);
  const faults = SHEETS.flatMap((path) =>
    nestedSelectors(readFileSync(`src/${path}`, 'utf8'))
      .filter(isSlow)
      .map((each) => `${path}: ${each}`),
  );
  expect(faults).toEqual([]);
});
