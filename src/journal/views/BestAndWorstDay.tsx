/*
 * Names the best and the worst day of a period with their results. Days given in byDay are ranked
 * here; without them, the days already picked in the summary are shown. Both paths end in dayOf,
 * which turns a day and its result into coloured text or, if days can be opened, into a button.
 */
import { formatSignedUsd } from '#core/format/signedUsd';
import { MISSING } from '#core/format/writeNumber';
import { useTranslate } from '#i18n/useTranslate';
import type { DayFigures, JournalSummary } from '#records/journal';
import type { DayText } from '#records/units';
import { KeyValue } from '#ui/KeyValue';
import { Panel } from '#ui/Panel';
import { PanelHead } from '#ui/PanelHead';
import { withNumUnits } from '#ui/withNumUnits';
import './bestAndWorstDay.css';

interface BestAndWorstDayProps {
  readonly summary: JournalSummary;
  /** Results by day while a filter is on; used instead of the days of `summary`. */
  readonly byDay?: { readonly [day: DayText]: DayFigures } | undefined;
  /**
   * Without it, the days are plain text and the hint below them is left out.
   */
  readonly onOpenDay?: ((day: DayText) => void) | undefined;
}

export function BestAndWorstDay({ summary, byDay = {}, onOpenDay }: BestAndWorstDayProps) {
  const t = useTranslate();
  // Sorted twice, so that the first of equal days wins both times.
  const ranked = Object.entries(byDay).map(([day, { pnl }]) => ({ day, pnl }));
  // Undefined when byDay has no days. If two days both made 10, the first of them is the best as
  // well as the worst.
  const best = ranked.toSorted((one, other) => other.pnl - one.pnl)[0];
  // The lowest result, not necessarily a loss: with days of 5 and 20 it is the 5, in the class of
  // a gain.
  const worst = ranked.toSorted((one, other) => one.pnl - other.pnl)[0];

  // Without a day there is only a dash. A day without a number is shown by its name alone, and its
  // missing result counts as 0 for the colour, which gives 'up'.
  function dayOf(day: DayText | null | undefined, pnl: number | null | undefined) {
    if (!day) return <span className="mu">{MISSING}</span>;
    const text = withNumUnits(typeof pnl === 'number' ? `${day} (${formatSignedUsd(pnl)})` : day);
    const colour = (pnl ?? 0) >= 0 ? 'up' : 'dn';
    if (!onOpenDay) return <span className={colour}>{text}</span>;
    return (
      <button type="button" className={colour} title={t('journal.monthly.openDailyTip')} onClick={() => onOpenDay(day)}>
        {text}
      </button>
    );
  }

  return (
    <Panel span={2} className="best-and-worst">
      <PanelHead title={t('journal.monthly.bestWorstDay')} />
      <dl className="body">
        <KeyValue label={t('journal.monthly.bestDay')}>
          {dayOf(best?.day ?? summary.best_day, best ? best.pnl : summary.best_day_pnl)}
        </KeyValue>
        <KeyValue label={t('journal.monthly.worstDay')}>
          {dayOf(worst?.day ?? summary.worst_day, worst ? worst.pnl : summary.worst_day_pnl)}
        </KeyValue>
      </dl>
      {onOpenDay && <p className="mu sm">{t('journal.monthly.jumpHint')}</p>}
    </Panel>
  );
}
