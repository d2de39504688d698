/*
 * Lays out the planning page of one day: the plan carried over, the checklist, the playbooks and
 * the reflection. The date from the parent goes to every part except the playbooks, which do not
 * depend on a day. The day's summary supplies first ticks for the checklist, and a clock decides
 * whether that list may be edited.
 */
import { useSyncExternalStore } from 'react';
import { everySecond } from '#base/everySecond';
import { journalSummaryQuery } from '#core/data/journal';
import { todayInTimeZone } from '#core/format/timeZone';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import type { DayText } from '#records/units';
import { Columns } from '#ui/Columns';
import { keepFocus } from '#ui/keepFocus';
import { Panel } from '#ui/Panel';
import { DailyReflectionCard } from './DailyReflectionCard';
import { PlanCarryOverBanner } from './PlanCarryOverBanner';
import { PlaybookManager } from './PlaybookManager';
import { PreTradingChecklist } from './PreTradingChecklist';
import './planView.css';

interface PlanSectionHeaderProps {
  readonly n: string;
  readonly title: string;
  readonly sub: string;
}

const PlanSectionHeader = ({ n, title, sub }: PlanSectionHeaderProps) => (
  <header className="plan-section">
    <b>{n}</b>
    <h2>{title}</h2>
    <small>{sub}</small>
  </header>
);

/** Checklist, playbooks and reflection of a day. */
export function PlanView({ date }: { readonly date: DayText }) {
  const t = useTranslate();
  const { data: summary, isPlaceholderData } = useServiceQuery(journalSummaryQuery('daily', date));
  // Today is read again every second, so the checklist becomes read-only when midnight passes with
  // the page open. A tick that finds the same day text causes no new render.
  const today = useSyncExternalStore(everySecond, todayInTimeZone);
  // While the summary is loading, `summary` still holds the one of another day.
  const known = isPlaceholderData ? undefined : summary?.pretrading_checklist;
  // Keys made from the date mount the banner, checklist and reflection anew when the day changes;
  // the checklist, for one, decides only on mounting whether it starts open. `PlaybookManager` has
  // no such key, so an editor open in it survives the change.
  return (
    <div className="plan-view">
      <Columns>
        <PlanCarryOverBanner key={`carried ${date}`} date={date} />
        <Panel span={2}>
          <PlanSectionHeader n="1" title={t('journal.plan.section1Title')} sub={t('journal.plan.section1Sub')} />
          <PreTradingChecklist key={date} date={date} initial={known ?? null} isToday={date === today} />
        </Panel>
        <Panel span={3} ref={keepFocus} tabIndex={-1}>
          <PlanSectionHeader n="2" title={t('journal.plan.section2Title')} sub={t('journal.plan.section2Sub')} />
          <PlaybookManager />
        </Panel>
        <Panel span={3} ref={keepFocus} tabIndex={-1}>
          <PlanSectionHeader n="3" title={t('journal.plan.section3Title')} sub={t('journal.plan.section3Sub')} />
          <DailyReflectionCard key={date} date={date} />
        </Panel>
      </Columns>
    </div>
  );
}
