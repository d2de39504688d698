/** Labels of each pattern's points, in order. A point with an empty label shows none. */
const PATTERN_LABELS: ReadonlyMap<string, readonly string[]> = new Map([
  ['xabcd', ['X', 'A', 'B', 'C', 'D']],
  ['abcd', ['A', 'B', 'C', 'D']],
  ['hns', ['', 'LS', '', 'H', '', 'RS', '']],
  ['triangle', ['A', 'B', 'C', 'D', 'E']],
  ['elliott_impulse', ['0', '1', '2', '3', '4', '5']],
  ['elliott_abc', ['0', 'A', 'B', 'C']],
]);

/** Empty for a pattern that this version doesn't know. */
export const patternLabels = (variant: string | undefined): readonly string[] =>
  PATTERN_LABELS.get(variant ?? '') ?? [];
