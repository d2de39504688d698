/*
 * Turns the figures of one day into a heat cell with the day's number, a compact result and a
 * longer title. A day without figures passes a null amount and a title saying so, which keeps it
 * apart from a day whose result is 0.
 */
import { formatSignedUsd } from '#core/format/signedUsd';
import { useTranslate } from '#i18n/useTranslate';
import { formatDay } from '#journal/figures/days';
import { formatCompactPnl, formatWinRate } from '#journal/figures/resultTexts';
import type { DayFigures } from '#records/journal';
import type { DayText } from '#records/units';
import { HeatCell } from '#ui/HeatCell';

interface DayCellProps {
  /**
   * Needs the form 2024-03-05: the number shown is cut from position 8, and `Number` turns "05"
   * into 5.
   */
  readonly day: DayText;
  /** Undefined for a day without trades, which can't be opened. */
  readonly figures: DayFigures | undefined;
  /** Largest absolute result on the calendar. */
  readonly most: number;
  readonly ringed: boolean;
  readonly onPick: (day: DayText) => void;
}

/** Day of a calendar, coloured by its result. */
export function DayCell({ day, figures, most, ringed, onPick }: DayCellProps) {
  const t = useTranslate();
  const count = figures?.trades ?? 0;
  // Parts of the title that follow the date: result, trade count and win rate, or a single note
  // without trades.
  const words = figures
    ? [formatSignedUsd(figures.pnl), `${count} ${t('journal.timeDrill.execUnit', { count })}`, formatWinRate(figures)]
    : [t('journal.timeDrill.noTrade')];
  return (
    <HeatCell
      amount={figures?.pnl ?? null}
      most={most}
      title={[formatDay(day, { weekday: 'long', day: 'numeric', month: 'short' }), ...words].join(' · ')}
      ringed={ringed}
      onPick={() => onPick(day)}
    >
      {Number(day.slice(8))}
      {figures && <b>{formatCompactPnl(figures.pnl)}</b>}
    </HeatCell>
  );
}
