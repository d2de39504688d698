/*
 * Repeats yesterday's plan for tomorrow at the top of a day. It reads the form of the day before,
 * the same one that day's reflection card edits, so unsaved words appear here with a mark.
 */
import { X } from 'lucide-react';
import { useDismissal } from '#base/useDismissal';
import { useRecordForm } from '#core/forms/useRecordForm';
import { useTranslate } from '#i18n/useTranslate';
import { formatDay, stepJournalDate } from '#journal/figures/days';
import type { DayText } from '#records/units';
import { IconButton } from '#ui/IconButton';
import { Panel } from '#ui/Panel';
import { reflectionForm } from './reflectionForm';

/** Plan for this day from the evening before, even if it was never saved. */
export function PlanCarryOverBanner({ date }: { readonly date: DayText }) {
  const t = useTranslate();
  // The key holds the date, so dismissing the banner on one day leaves that of other days alone.
  const { isDismissed, dismiss } = useDismissal({ key: `journal_carry_dismiss_${date}` });
  const dayBefore = stepJournalDate('daily', date, -1);
  const { values, isChanged } = useRecordForm(reflectionForm(dayBefore));
  const plan = values.structured.tomorrow_plan?.trim();
  // A blank plan counts as none. This return has to stay below the hooks, which must run on every
  // render.
  if (!plan || isDismissed) return null;
  const day = formatDay(dayBefore, { weekday: 'long', day: 'numeric', month: 'long' });
  return (
    <Panel span={8} className="carried-plan">
      <div>
        <p className="lab">
          {t('journal.plan.carryFrom', { date: day })}
          {isChanged && <span className="wn"> · {t('journal.reflection.unsaved')}</span>}
        </p>
        <p className="words">{plan}</p>
      </div>
      <IconButton icon={X} label={t('journal.plan.carryDismiss')} onClick={dismiss} />
    </Panel>
  );
}
