/*
 * Shows the risk presets as a row of toggle buttons. The record stores a percentage, not the name
 * of a preset: riskPresetOf finds the preset for the stored number, and a click saves the number
 * of the clicked preset through `choose`.
 */
import { BOT_RISK_PRESETS, riskPresetOf } from '#core/choices/botRiskPresets';
import { USUAL_RISK } from '#core/data/risk';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';
import { SettingsCard } from '#ui/SettingsCard';
import { SettingsField } from '#ui/SettingsField';
import type { BotLimits } from './useBotLimits';

/**
 * Needs an entry for every id in BOT_RISK_PRESETS, because the buttons destructure it by id.
 * `text` is a part of translation keys: 'Balanced' leads to 'botConfigPanel.presetBalancedName'
 * and 'botConfigPanel.presetBalancedDesc', so it can't be changed without them.
 */
const LOOKS = {
  conservative: { sign: '◐', tone: 'bull', text: 'Conservative' },
  balanced: { sign: '◑', tone: 'warn', text: 'Balanced' },
  aggressive: { sign: '◕', tone: 'bear', text: 'Aggressive' },
} as const;

/** Choice of the risk per trade. */
export function RiskPresets({ values: { risk_pct_per_trade: risk }, choose }: BotLimits) {
  const t = useTranslate();
  // With 'custom' no button is pressed, as LOOKS has no such entry. The hint then names the
  // percentage itself, or USUAL_RISK if none is stored.
  const preset = riskPresetOf(risk);
  return (
    <SettingsCard title={t('botConfigPanel.riskProfileTitle')} sub={t('botConfigPanel.riskProfileSub')}>
      <SettingsField
        tall
        label={t('botConfigPanel.riskPresetLabel')}
        help={t('botConfigPanel.riskPresetHelp')}
        hint={preset === 'custom' && t('botConfigPanel.customValueHint', { pct: risk ?? USUAL_RISK })}
      >
        <div className="seg detent risk-presets">
          {BOT_RISK_PRESETS.map(({ id, risk: percent }) => {
            const { sign, tone, text } = LOOKS[id];
            return (
              <button
                key={id}
                type="button"
                className={classes(tone, id === preset && 'on')}
                aria-pressed={id === preset}
                onClick={() => choose({ risk_pct_per_trade: percent })}
              >
                <span className="vh">{sign} </span>
                <b>{t(`botConfigPanel.preset${text}Name`)}</b>
                <small>{t(`botConfigPanel.preset${text}Desc`)}</small>
              </button>
            );
          })}
        </div>
      </SettingsField>
    </SettingsCard>
  );
}
