/*
 * Shows a fixed list of checks for one day, with a count and a meter. Ticks come from the day's
 * form once it is known and from the parent's summary before that, so progress can be seen early.
 * Count, ratio and tone are derived from those ticks on each render. Only today's list can be
 * ticked, and only when its form is known.
 */
import { ChevronDown, ChevronUp } from 'lucide-react';
import { useState } from 'react';
import { useRecordForm } from '#core/forms/useRecordForm';
import { useTranslate } from '#i18n/useTranslate';
import { formatDay } from '#journal/figures/days';
import type { ChecklistItem } from '#records/journal';
import type { DayText } from '#records/units';
import { Checkbox } from '#ui/Checkbox';
import { classes } from '#ui/classes';
import { Icon } from '#ui/Icon';
import { Meter } from '#ui/Meter';
import { TONE_CLASSES } from '#ui/tone';
import { checklistForm, PRETRADING_CHECKLIST, ticksOf } from './checklistForm';
import './preTradingChecklist.css';

interface PreTradingChecklistProps {
  readonly date: DayText;
  /** Ticks from the day's summary, shown until its note has loaded. */
  readonly initial: readonly ChecklistItem[] | null;
  /** Other days are read-only. */
  readonly isToday: boolean;
}

/**
 * Has to be above 0, since the ratio below divides by it.
 */
const ALL = PRETRADING_CHECKLIST.length;

/** Checklist to go through before the first trade of a day. */
export function PreTradingChecklist({ date, initial, isToday }: PreTradingChecklistProps) {
  const t = useTranslate();
  const { values, change, isKnown, hasFailed } = useRecordForm(checklistForm(date));
  // Until the form is known its values do not count, and the boxes stay disabled so that no tick
  // is based on the summary alone.
  const ticks = isKnown ? values : ticksOf(initial);
  // Counts along the fixed list, so a tick under any other id is ignored.
  const done = PRETRADING_CHECKLIST.filter(([id]) => ticks[id]).length;
  // Evaluated on mounting only: today's unfinished list starts open, a finished one or another
  // day's starts closed. Ticking the last box therefore does not fold the list away under the
  // user's hand.
  const [isOpen, setIsOpen] = useState(isToday && done < ALL);
  // Whole percent: 3 of 8 would be 37.5 and show as 38.
  const ratio = Math.round((done / ALL) * 100);
  // Completion is judged by the count, because rounding could show 100 too early: 199 of 200 gives
  // 99.5 and rounds to 100. Below that, the tone changes at a rounded 50.
  const tone = done === ALL ? 'bull' : ratio >= 50 ? 'warn' : 'bear';
  const title = t('journal.pretrading.title');

  // The header and meter stay visible when the list is folded. Each box passes just its own id to
  // `change`, and a failed load replaces the usual footer with an error.
  return (
    <div className="pretrading">
      <h3>
        <button type="button" className="head" aria-expanded={isOpen} onClick={() => setIsOpen(!isOpen)}>
          {title}{' '}
          <span className={classes('n', TONE_CLASSES[tone])}>
            {done === ALL && '✓ '}({done}/{ALL})
          </span>{' '}
          <span className="end">
            {t(isOpen ? 'journal.pretrading.collapse' : 'journal.pretrading.expand')}
            <Icon of={isOpen ? ChevronUp : ChevronDown} size="s" />
          </span>
        </button>
      </h3>
      <Meter label={title} value={ratio} tone={tone} />
      {isOpen && (
        <>
          <ol>
            {PRETRADING_CHECKLIST.map(([id, key], index) => (
              <li key={id}>
                <Checkbox
                  checked={ticks[id]}
                  disabled={!isToday || !isKnown}
                  title={isToday ? undefined : t('journal.pretrading.readOnly')}
                  onChange={(checked) => change({ [id]: checked })}
                >
                  <span className="n">{index + 1}</span> {t(`journal.pretrading.${key}`)}
                </Checkbox>
              </li>
            ))}
          </ol>
          <p className="hint">
            {hasFailed
              ? t('journal.pretrading.loadError')
              : isToday
                ? t('journal.pretrading.footToday', { ratio })
                : t('journal.pretrading.footSnapshot', { date: formatDay(date, { dateStyle: 'long' }) })}
          </p>
        </>
      )}
    </div>
  );
}
