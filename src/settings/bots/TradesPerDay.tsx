/*
 * Sets or removes the limit of trades per day. Null in the record stands for "unlimited", and both
 * the hint and the look of the button follow from it. A typed number goes through `change` and is
 * saved after the form's delay, while the button uses `choose` and saves at once.
 */
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { NumberField } from '#ui/NumberField';
import { SettingsCard } from '#ui/SettingsCard';
import { SettingsField } from '#ui/SettingsField';
import type { BotLimits } from './useBotLimits';

export function TradesPerDay({ values: { max_trades_per_day: most }, change, choose }: BotLimits) {
  const t = useTranslate();
  const now =
    most === null
      ? t('botConfigPanel.maxTradesUnlimitedValue')
      : t('botConfigPanel.maxTradesNumberValue', { count: most });
  // The field takes 1 to 50, so "unlimited" can't be typed as 0. If a stored 12 is cleared from
  // the field, the record keeps 12 and the hint goes on naming it, until another number is entered
  // or the button is pressed.
  return (
    <SettingsCard title={t('botConfigPanel.maxTradesTitle')} sub={t('botConfigPanel.maxTradesSub')}>
      <SettingsField
        label={t('botConfigPanel.maxTradesLabel')}
        help={t('botConfigPanel.maxTradesHelp')}
        hint={`${t('botConfigPanel.maxTradesNowLabel')} ${now}`}
      >
        <NumberField
          label={t('botConfigPanel.maxTradesLabel')}
          off="∞"
          min={1}
          max={50}
          decimals={0}
          isPatient
          value={most}
          // An empty field is not saved, because the user is about to type. Only the button removes the limit.
          onChange={(count) => count !== null && change({ max_trades_per_day: count })}
        />
        <span className="unit">{t('botConfigPanel.tradesPerDayUnit')}</span>
        <Button
          size="sm"
          className={most === null ? 'br' : undefined}
          onClick={() => choose({ max_trades_per_day: null })}
        >
          {t('botConfigPanel.unlimitedButton')}
        </Button>
      </SettingsField>
    </SettingsCard>
  );
}
