import { X } from 'lucide-react';
import { useState } from 'react';
import { safeGetItem, safeSetItem } from '#base/safeStorage';
import { journalNotesQuery } from '#core/data/journal';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { formatDay, stepJournalDate } from '#journal/figures/days';
import type { DayText } from '#records/units';
import { IconButton } from '#ui/IconButton';
import { Panel } from '#ui/Panel';

const DISMISSED = '1';

/** What the trader planned for this day the evening before. */
export function PlanCarryOverBanner({ date }: { readonly date: DayText }) {
  const t = useTranslate();
  const key = `journal_carry_dismiss_${date}`;
  const [isDismissed, setIsDismissed] = useState(() => safeGetItem(key) === DISMISSED);
  const dayBefore = stepJournalDate('daily', date, -1);
  const { data: note } = useServiceQuery(journalNotesQuery(dayBefore));
  const plan = note?.structured?.tomorrow_plan?.trim();
  if (!plan || isDismissed) return null;

  function dismiss(): void {
    safeSetItem(key, DISMISSED);
    setIsDismissed(true);
  }
  const day = formatDay(dayBefore, { weekday: 'long', day: 'numeric', month: 'long' });
  return (
    <Panel span={8} className="carried-plan">
      <div>
        <p className="lab">{t('journal.plan.carryFrom', { date: day })}</p>
        <p className="words">{plan}</p>
      </div>
      <IconButton icon={X} label={t('journal.plan.carryDismiss')} onClick={dismiss} />
    </Panel>
  );
}
