import { useMemo } from 'react';
import { useStore } from 'zustand';
import { localeTag } from '#core/format/localeTag';
import { replayStore } from '#core/stores/replayStore';
import { useTranslate } from '#i18n/useTranslate';

interface ReplayPlaceProps {
  readonly timeZone: string;
  /** The bar under the slider's thumb during a drag, otherwise null. */
  readonly held: number | null;
  /** Opens a calendar. */
  readonly onPress: () => void;
}

/** The bar and the day that the replay has reached. */
export function ReplayPlace({ timeZone, held, onPress }: ReplayPlaceProps) {
  const t = useTranslate();
  const { cursor, total, history } = useStore(replayStore);
  const bar = held ?? cursor;
  const time = history?.candles[bar]?.time;
  const locale = localeTag();
  // Creating a formatter takes a millisecond, which a fast replay would spend on every bar.
  const days = useMemo(
    () => new Intl.DateTimeFormat(locale, { day: '2-digit', month: 'short', year: 'numeric', timeZone }),
    [locale, timeZone],
  );
  return (
    <button type="button" className="place" title={t('replayCtl.aturTanggalHint')} onClick={onPress}>
      <span>{t('replayCtl.bar', { bar: total === 0 ? 0 : bar + 1, total })}</span>
      {time !== undefined && <b>{days.format(time * 1000)}</b>}
    </button>
  );
}
