/*
 * Shows the reflection card of one day in a panel named after that day.
 */
import { formatDay } from '#journal/figures/days';
import { DailyReflectionCard } from '#journal/plan/DailyReflectionCard';
import type { DayText } from '#records/units';
import { Panel } from '#ui/Panel';
import { PanelHead } from '#ui/PanelHead';
import './openedDay.css';

/** Reflection on the day that is open in the calendar. */
export function OpenedDay({ day }: { readonly day: DayText }) {
  const name = formatDay(day, { weekday: 'long', day: 'numeric', month: 'long' });
  // The key gives each day its own card, so state from one day, such as unsaved input, can't carry
  // over to the next.
  return (
    <Panel span={8} className="opened-day" aria-label={name}>
      <PanelHead title={name} />
      <DailyReflectionCard key={day} date={day} />
    </Panel>
  );
}
