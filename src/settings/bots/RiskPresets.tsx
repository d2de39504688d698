import { BOT_RISK_PRESETS, riskPresetOf } from '#core/choices/botRiskPresets';
import { USUAL_RISK } from '#core/data/risk';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';
import { SettingsCard } from '#ui/SettingsCard';
import { SettingsField } from '#ui/SettingsField';
import type { BotLimits } from './useBotLimits';

const LOOKS = {
  conservative: {
    sign: '◐',
    tone: 'bull',
    name: 'botConfigPanel.presetConservativeName',
    desc: 'botConfigPanel.presetConservativeDesc',
  },
  balanced: {
    sign: '◑',
    tone: 'warn',
    name: 'botConfigPanel.presetBalancedName',
    desc: 'botConfigPanel.presetBalancedDesc',
  },
  aggressive: {
    sign: '◕',
    tone: 'bear',
    name: 'botConfigPanel.presetAggressiveName',
    desc: 'botConfigPanel.presetAggressiveDesc',
  },
} as const;

/** Choice of the risk per trade. */
export function RiskPresets({ values: { risk_pct_per_trade: risk }, choose }: BotLimits) {
  const t = useTranslate();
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
            const { sign, tone, name, desc } = LOOKS[id];
            return (
              <button
                key={id}
                type="button"
                className={classes(tone, id === preset && 'on')}
                aria-pressed={id === preset}
                onClick={() => choose({ risk_pct_per_trade: percent })}
              >
                <span className="vh">{sign} </span>
                <b>{t(name)}</b>
                <small>{t(desc)}</small>
              </button>
            );
          })}
        </div>
      </SettingsField>
    </SettingsCard>
  );
}
