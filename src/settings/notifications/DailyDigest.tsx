/*
 * Offers the time of the daily summary next to a mock-up of the message. The chosen time goes to
 * the shared form through change, and the same form value comes back into the preview line, so the
 * preview follows an edit before it is saved. The other rows are fixed samples, either literal or
 * translated, and don't reflect the user's account. The field stays disabled until the stored
 * settings are known.
 */
import { useTranslate } from '#i18n/useTranslate';
import { KeyValue } from '#ui/KeyValue';
import { SettingsCard } from '#ui/SettingsCard';
import { TimeField } from './TimeField';
import type { FormPart } from './useNotificationForm';

/** Time of the daily summary, with an example of its content. */
export function DailyDigest({ values: { digestTime }, change, isKnown }: FormPart) {
  const t = useTranslate();
  return (
    <SettingsCard title={t('notif.dailyDigestTitle')}>
      <p className="hint">{t('notif.dailyDigestDesc')}</p>
      <div className="daily-digest">
        <TimeField
          label={t('notif.sendAtWib')}
          disabled={!isKnown}
          value={digestTime}
          onChange={(time) => change({ digestTime: time })}
        />
        <dl>
          <KeyValue label={t('notif.emailPreview')}>
            <span className="mu">{t('notif.tomorrowAt', { time: digestTime })}</span>
          </KeyValue>
          <KeyValue label={t('notif.subjectLabel')}>Daily digest · 28 Dec</KeyValue>
          <KeyValue label={t('notifSettings.pnl24hLabel')}>
            <span className="up">+$324.18 (+1.42%)</span>
          </KeyValue>
          <KeyValue label={t('notifSettings.botFillsLabel')}>{t('notif.digestTradesSample')}</KeyValue>
          <KeyValue label={t('notif.alertsLabel')}>{t('notif.digestAlertsSample')}</KeyValue>
          <KeyValue label={t('notif.topMoverLabel')}>SOL +6.8%</KeyValue>
        </dl>
      </div>
    </SettingsCard>
  );
}
