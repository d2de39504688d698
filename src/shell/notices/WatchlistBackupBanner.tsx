/*
 * Turns the backup data in the profile into a dismissible note. `watchlistBackupBannerMode` picks
 * the mode, count and dismissal key, and the mode selects tone and texts from `LOOKS`.
 */
import { useDismissal } from '#base/useDismissal';
import { profileQuery } from '#core/data/profile';
import { serviceTimeAt } from '#core/http/serviceClock';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { Note } from '#ui/Note';
import { DismissChip } from './DismissChip';
import { watchlistBackupBannerMode } from './watchlistBackupBannerMode';

const LOOKS = {
  pulih: { tone: 'ok', title: 'watchlistScreen.bannerPulihJudul', text: 'watchlistScreen.bannerPulih' },
  simpan: { tone: 'warn', title: 'watchlistScreen.bannerSimpanJudul', text: 'watchlistScreen.bannerSimpan' },
} as const;

/** Says that the service has backed up the watchlist, or restored it. */
export function WatchlistBackupBanner() {
  const t = useTranslate();
  const { data: profile, dataUpdatedAt } = useServiceQuery(profileQuery());
  // Age is measured at the time of the last profile answer, not at the time of rendering, so a
  // notice doesn't expire until the profile is fetched again.
  const notice = watchlistBackupBannerMode(profile?.cadangan_watchlist, serviceTimeAt(dataUpdatedAt));
  // Hooks must run on every render, hence a key even without a notice.
  const { isDismissed, dismiss } = useDismissal({ key: notice?.key ?? '' });
  if (!notice || isDismissed) return null;
  const { tone, title, text } = LOOKS[notice.mode];
  return (
    <Note tone={tone} end={<DismissChip about={t(title)} onClick={dismiss} />}>
      <b className="m">{t(title)}</b> {t(text, { n: notice.count })}
    </Note>
  );
}
