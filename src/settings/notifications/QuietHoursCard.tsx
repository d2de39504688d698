/*
 * Edits the quiet hours: a switch in the card's header, and below it the two times, a dial that
 * pictures them and the choice about critical events. Values come straight from the shared form,
 * so the dial moves as soon as a time changes, before saving. The details are drawn only while
 * quiet hours are on.
 */
import { useTranslate } from '#i18n/useTranslate';
import { Checkbox } from '#ui/Checkbox';
import { SettingsCard } from '#ui/SettingsCard';
import { Switch } from '#ui/Switch';
import { QuietHoursDial } from './QuietHoursDial';
import { TimeField } from './TimeField';
import type { FormPart } from './useNotificationForm';

export function QuietHoursCard({ values: { quietHours }, change, isKnown }: FormPart) {
  const t = useTranslate();
  // Turning the switch off just hides the details, and the change it sends holds no times. Each
  // control likewise sends a single field inside quietHours, such as { quietHours: { from: time }
  // }, and relies on the form to keep the others.
  const { on, from, to, critical } = quietHours;
  return (
    <SettingsCard
      title={t('notif.quietHoursTitle')}
      badge={
        <Switch
          className="end"
          aria-label={t('notif.quietHoursTitle')}
          disabled={!isKnown}
          checked={on}
          onChange={(isOn) => change({ quietHours: { on: isOn } })}
        />
      }
    >
      <p className="hint">{t('notif.quietHoursDesc')}</p>
      {on && (
        <div className="quiet-hours">
          <div className="times">
            <TimeField
              label={t('notif.from')}
              disabled={!isKnown}
              value={from}
              onChange={(time) => change({ quietHours: { from: time } })}
            />
            <span className="mu">–</span>
            <TimeField
              label={t('notif.to')}
              disabled={!isKnown}
              value={to}
              onChange={(time) => change({ quietHours: { to: time } })}
            />
          </div>
          <QuietHoursDial from={from} to={to} />
          <Checkbox
            disabled={!isKnown}
            checked={critical}
            onChange={(isWanted) => change({ quietHours: { critical: isWanted } })}
          >
            {t('notif.quietCriticalLabel')} <small className="mu">{t('notif.recommended')}</small>
          </Checkbox>
        </div>
      )}
    </SettingsCard>
  );
}
