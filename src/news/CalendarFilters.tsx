/*
 * Draws three rows of chips that edit the calendar's filters and keeps no state itself. Period and
 * impact go out together as a new choice, the time zone through a callback of its own, and the
 * owner passes the results back in.
 */
import { NEWS_IMPACTS, NEWS_PERIODS } from '#core/choices/newsFilters';
import { useTranslate } from '#i18n/useTranslate';
import { ChipRow } from '#ui/ChipRow';
import { Chips } from '#ui/Chips';
import { type CalendarChoice, IMPACT_TONES, windowOf } from './eventDay';

interface CalendarFiltersProps {
  readonly choice: CalendarChoice;
  readonly onChange: (choice: CalendarChoice) => void;
  readonly inUtc: boolean;
  readonly onZone: (inUtc: boolean) => void;
}

/** Filters of the calendar: period, impact and time zone. */
export function CalendarFilters({ choice, onChange, inUtc, onZone }: CalendarFiltersProps) {
  const t = useTranslate();
  // Chips work with text, while the period is a number, so 48 is compared as "48".
  const period = String(choice.period);
  return (
    <ChipRow>
      <Chips
        label={t('markets.newsPeriod')}
        chips={NEWS_PERIODS.map(({ value, labelKey }) => ({ value: String(value), label: t(labelKey) }))}
        value={period}
        onChange={(next) => {
          // Finds the number in the list instead of parsing the text, which keeps its type to the
          // offered periods.
          const chosen = NEWS_PERIODS.find(({ value }) => String(value) === next)?.value ?? 48;
          // Period and window must change together: 48 gives a window from now to 48 hours ahead.
          // A change of impact keeps the old window.
          onChange({ ...choice, period: chosen, window: windowOf(chosen) });
        }}
      />
      <Chips
        label={t('markets.newsImpact')}
        chips={NEWS_IMPACTS.map(({ value, labelKey }) => ({
          value,
          label: t(labelKey),
          ...(value !== 'all' && { dot: IMPACT_TONES[value] }),
        }))}
        value={choice.impact}
        onChange={(impact) => onChange({ ...choice, impact })}
      />
      <Chips
        label={t('markets.newsZone')}
        chips={[
          { value: 'local', label: t('markets.tzLocal') },
          { value: 'utc', label: 'UTC' },
        ]}
        value={inUtc ? 'utc' : 'local'}
        onChange={(zone) => onZone(zone === 'utc')}
      />
    </ChipRow>
  );
}
