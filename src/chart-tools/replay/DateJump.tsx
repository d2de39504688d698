/*
 * Lets the user pick a day in the browser's own date field and sets the replay's cursor to the bar
 * nearest to the start of that day. Days are UTC in both directions, so the limits, the shown day
 * and the jump agree. The caller's children receive the same `open` function as the calendar
 * button.
 */
import { CalendarDays } from 'lucide-react';
import { type ReactNode, useRef } from 'react';
import { replayStore } from '#core/stores/replayStore';
import { lastBarAt } from '#engines/lastBarAt';
import { useTranslate } from '#i18n/useTranslate';
import type { Candle } from '#records/market';
import type { UnixSeconds } from '#records/units';
import { IconButton } from '#ui/IconButton';

/** The bar that opened nearest to a time, the earlier one of two. */
function nearestBar(candles: readonly Candle[], time: UnixSeconds): number {
  // The lower limit of 0 keeps a time before the first bar on that bar.
  const before = Math.max(0, lastBarAt(candles, time));
  const [earlier, later] = [candles[before], candles[before + 1]];
  // With bars at 0 and 100, a time of 60 picks the later one (40 against 60), and 50 stays with
  // the earlier one.
  return earlier && later && later.time - time < time - earlier.time ? before + 1 : before;
}

const dayOf = (candle: Candle | undefined) => (candle ? new Date(candle.time * 1000).toISOString().slice(0, 10) : '');

/** Opens the browser's calendar, and moves the replay to the day that is picked there. */
export function DateJump({ children }: { readonly children: (open: () => void) => ReactNode }) {
  const t = useTranslate();
  const input = useRef<HTMLInputElement>(null);
  const candles = () => replayStore.getState().history?.candles ?? [];

  function open(): void {
    const field = input.current;
    if (!field) return;
    // The limits are set at each opening, since the history may have been replaced since the last
    // one.
    const bars = candles();
    field.min = dayOf(bars[0]);
    field.max = dayOf(bars.at(-1));
    field.value = dayOf(bars[replayStore.getState().cursor]);
    // `showPicker` throws where the browser lacks or refuses it; focus and a click are the
    // fallback.
    try {
      field.showPicker();
    } catch {
      field.focus();
      field.click();
    }
  }
  function jump(day: string): void {
    const time = Date.parse(`${day}T00:00:00Z`) / 1000;
    // A cleared field gives no valid date, and the cursor then stays where it is.
    if (Number.isFinite(time)) replayStore.getState().setCursor(nearestBar(candles(), time));
  }
  return (
    <>
      {children(open)}
      <span className="date-jump">
        <IconButton
          icon={CalendarDays}
          label={t('replayCtl.aturTanggal')}
          tooltip={t('replayCtl.aturTanggalHint')}
          onClick={open}
        />
        <input ref={input} type="date" tabIndex={-1} aria-hidden onChange={(event) => jump(event.target.value)} />
      </span>
    </>
  );
}
