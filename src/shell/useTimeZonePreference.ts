import { useEffect } from 'react';
import { useStore } from 'zustand';
import { preferencesQuery } from '#core/data/profile';
import { getTimeZone, setTimeZone } from '#core/format/timeZone';
import { askAnew } from '#core/query/askAnew';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { timeZoneStore } from '#core/stores/timeZoneStore';

/** Answers that consist of days, which begin at another time in another zone. */
const MADE_OF_DAYS = [['journal'], ['profile', 'equity-history']];

/** Applies the time zone of the user's preferences. The caller renders again when it changes. */
export function useTimeZonePreference(): void {
  const preferences = useServiceQuery(preferencesQuery()).data;
  useStore(timeZoneStore);
  useEffect(() => {
    if (!preferences) return;
    const before = getTimeZone();
    setTimeZone(preferences.timezone);
    if (getTimeZone() !== before) MADE_OF_DAYS.forEach(askAnew);
  }, [preferences]);
}
