/*
 * Groups the three cards about when and how often messages are sent, and passes the same form to
 * each, so their edits are saved together with the rest.
 */
import { useTranslate } from '#i18n/useTranslate';
import { DailyDigest } from './DailyDigest';
import { QuietHoursCard } from './QuietHoursCard';
import { SendingLimit } from './SendingLimit';
import type { FormPart } from './useNotificationForm';
import './schedule.css';

/** Quiet hours, sending limit and daily summary. */
export function Schedule(form: FormPart) {
  const t = useTranslate();
  return (
    <section
      className="plate notification-schedule"
      aria-label={`${t('notif.scheduleTitle')}: ${t('notif.scheduleSub')}`}
    >
      <QuietHoursCard {...form} />
      <SendingLimit {...form} />
      <DailyDigest {...form} />
    </section>
  );
}
