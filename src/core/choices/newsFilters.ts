/**
 * Offers fixed lists of choices for narrowing and showing news. Each entry pairs the value that is
 * chosen with a key of the catalogue, so its wording follows the language. `Value` limits a list
 * to its literals: 36 would not compile among the periods.
 */
interface Choice<Value> {
  readonly value: Value;
  readonly labelKey: string;
}

/** Values are hours ahead. */
export const NEWS_PERIODS: readonly Choice<24 | 48 | 168>[] = [
  { value: 24, labelKey: 'markets.periodNext24h' },
  { value: 48, labelKey: 'markets.periodNext48h' },
  { value: 168, labelKey: 'markets.periodNext7d' },
];

export const NEWS_IMPACTS: readonly Choice<'all' | 'high' | 'medium' | 'low'>[] = [
  { value: 'all', labelKey: 'markets.newsImpactAll' },
  { value: 'high', labelKey: 'markets.newsImpactHigh' },
  { value: 'medium', labelKey: 'markets.newsImpactMedium' },
  { value: 'low', labelKey: 'markets.newsImpactLow' },
];

export const NEWS_VIEWS: readonly Choice<'articles' | 'table' | 'calendar'>[] = [
  { value: 'articles', labelKey: 'markets.newsTabLabel' },
  { value: 'table', labelKey: 'markets.newsViewTable' },
  { value: 'calendar', labelKey: 'markets.newsViewCalendar' },
];
