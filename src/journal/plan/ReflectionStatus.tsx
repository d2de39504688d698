/*
 * Turns the state of saving into a single status. The checks run from most to least urgent and the
 * first match wins, so their order decides what the user sees when several conditions hold.
 */
import { localeTag } from '#core/format/localeTag';
import { getTimeZone } from '#core/format/timeZone';
import { useTranslate } from '#i18n/useTranslate';
import type { IsoTime } from '#records/units';
import { SaveStatus } from '#ui/SaveStatus';

interface ReflectionStatusProps {
  readonly state: 'idle' | 'saving' | 'saved' | 'failed';
  readonly isChanged: boolean;
  /** Null or undefined when nothing is known to be stored. */
  readonly savedAt: IsoTime | null | undefined;
}

/**
 * Uses the time zone from `getTimeZone`, which need not be that of the device. The `h23` cycle
 * writes five past midnight as 00:05, not 24:05 or 12:05.
 */
const clockTime = (time: IsoTime) =>
  new Date(time).toLocaleTimeString(localeTag(), {
    hour: '2-digit',
    minute: '2-digit',
    hourCycle: 'h23',
    timeZone: getTimeZone(),
  });

/** Whether the reflection is saved: failed, saving, unsaved, or the time when it was stored. */
export function ReflectionStatus({ state, isChanged, savedAt }: ReflectionStatusProps) {
  const t = useTranslate();
  if (state === 'failed')
    return (
      <span title={t('journal.reflection.saveFailedTip')}>
        <SaveStatus state="failed">{t('journal.reflection.saveFailed')}</SaveStatus>
      </span>
    );
  if (state === 'saving') return <SaveStatus state="saving" />;
  // Must come before the check of `savedAt`: otherwise edited text would stand beside the time of
  // an older save.
  if (isChanged) return <SaveStatus state="idle">{t('journal.reflection.unsaved')}</SaveStatus>;
  // Only 'idle' and 'saved' can reach this line.
  if (!savedAt) return <SaveStatus state={state} />;
  // A known time is enough to say "saved", even while `state` is still 'idle'.
  return <SaveStatus state="saved">{t('journal.reflection.saved', { time: clockTime(savedAt) })}</SaveStatus>;
}
