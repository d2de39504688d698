/*
 * Renders the safety limits from the shared form. Numbers go through LimitField, which reads and
 * writes the record by field name and uses `change`, so they are saved after the form's delay;
 * checkboxes use `choose` and are saved at once. Some fields depend on others: the thresholds of
 * the alert are disabled while it is off, and the length of the pause is disabled while no streak
 * limit is set.
 */
import { useTranslate } from '#i18n/useTranslate';
import { Checkbox } from '#ui/Checkbox';
import { SettingsCard } from '#ui/SettingsCard';
import { SettingsField } from '#ui/SettingsField';
import { LimitField } from './LimitField';
import type { BotLimits } from './useBotLimits';

/** Limits that stop automatic trading. */
export function SafetySuite(limits: BotLimits) {
  const t = useTranslate();
  // `limits` is also kept whole, because `field` passes it on to LimitField, which needs both
  // `values` and `change`.
  const { values, choose } = limits;
  // Derives the props of a SettingsField from one short name: 'streak' gives the texts for
  // 'botConfigPanel.streakLabel' and 'botConfigPanel.streakHelp'. Both keys must exist for each
  // name used below.
  const texts = (name: string) => ({
    label: t(`botConfigPanel.${name}Label`),
    help: t(`botConfigPanel.${name}Help`),
  });
  // Here `name` selects the text, not the limit; the record's field is given separately as
  // LimitField's own `name`. Two fields may share a text, as both thresholds of 'ddAlert' do.
  // LimitField adds the unit to the label, which keeps their accessible names apart.
  const field = (name: string, unit: string) => ({
    limits,
    label: t(`botConfigPanel.${name}Label`),
    unit: t(`botConfigPanel.${unit}`),
  });
  // On unless it was switched off.
  const warns = values.journal_dd_alert_enabled !== false;
  // The checkboxes store "off" in different ways. The stop-loss rule and the news pause are off
  // unless set, so `isOn || null` writes true or null and never false. The alert is on unless set,
  // so switching it off must write false: a null would be read as on. Disabling a dependent field
  // writes nothing, so a stored pause of 30 minutes is still there when the streak limit is set
  // again.
  return (
    <SettingsCard title={t('botConfigPanel.safetySuiteTitle')} sub={t('botConfigPanel.safetySuiteSub')}>
      <SettingsField {...texts('dailyLoss')}>
        <LimitField {...field('dailyLoss', 'perDayPctUnit')} name="safety_daily_loss_pct" most={90} />
      </SettingsField>
      <SettingsField {...texts('ddAlert')} hint={t('botConfigPanel.ddAlertHint')}>
        <Checkbox checked={warns} onChange={(isOn) => choose({ journal_dd_alert_enabled: isOn })}>
          {t(warns ? 'botConfigPanel.toggleOn' : 'botConfigPanel.toggleOff')}
        </Checkbox>
        <LimitField
          {...field('ddAlert', 'usdUnit')}
          name="journal_dd_threshold_usd"
          most={100_000}
          off="USD"
          disabled={!warns}
        />
        <span className="mu">/</span>
        <LimitField
          {...field('ddAlert', 'pctUnit')}
          name="journal_dd_threshold_pct"
          most={100}
          off="OR %"
          disabled={!warns}
        />
      </SettingsField>
      <SettingsField {...texts('sessionLoss')}>
        <LimitField {...field('sessionLoss', 'perSessionPctUnit')} name="safety_session_loss_pct" most={90} />
      </SettingsField>
      <SettingsField {...texts('streak')}>
        <LimitField {...field('streak', 'streakTimesLabel')} name="safety_streak_n" most={20} />
        <LimitField
          {...field('streak', 'streakMinutesPause')}
          name="safety_streak_cooldown_min"
          most={1440}
          off={t('botConfigPanel.streakRestSession')}
          disabled={values.safety_streak_n === null}
        />
      </SettingsField>

      <h4>{t('botConfigPanel.executionDisciplineHeader')}</h4>
      <SettingsField {...texts('requireSl')}>
        <Checkbox
          checked={values.safety_require_sl === true}
          onChange={(isOn) => choose({ safety_require_sl: isOn || null })}
        >
          {t(values.safety_require_sl ? 'botConfigPanel.requireSlOn' : 'botConfigPanel.toggleOff')}
        </Checkbox>
      </SettingsField>
      <SettingsField {...texts('entryCooldown')}>
        <LimitField {...field('entryCooldown', 'minutesUnit')} name="safety_entry_cooldown_min" most={1440} />
      </SettingsField>
      <SettingsField {...texts('maxLev')}>
        <LimitField {...field('maxLev', 'maxLevUnit')} name="safety_max_leverage" most={125} />
      </SettingsField>

      <h4>{t('botConfigPanel.profitCapitalHeader')}</h4>
      <SettingsField {...texts('dailyProfit')}>
        <LimitField {...field('dailyProfit', 'perDayPctUnit')} name="safety_daily_profit_pct" most={500} />
      </SettingsField>
      <SettingsField {...texts('newsPause')}>
        <Checkbox
          checked={values.safety_news_pause === true}
          onChange={(isOn) => choose({ safety_news_pause: isOn || null })}
        >
          {t(values.safety_news_pause ? 'botConfigPanel.toggleOn' : 'botConfigPanel.toggleOff')}
        </Checkbox>
      </SettingsField>
      <SettingsField {...texts('reserve')}>
        <LimitField {...field('reserve', 'reserveUnit')} name="safety_reserve_pct" most={90} />
      </SettingsField>
      <SettingsField {...texts('trailing')}>
        <LimitField {...field('trailing', 'drawdownUnit')} name="safety_trailing_equity_pct" most={90} />
      </SettingsField>
    </SettingsCard>
  );
}
