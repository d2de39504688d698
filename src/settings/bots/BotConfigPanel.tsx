/*
 * Lays out the settings of automatic trading in two columns. One call of useBotLimits supplies the
 * values and the ways to write them, and the panel spreads that object into the cards for risk,
 * trades per day, safety and margin, so that they all work on the same form. The sliders for
 * leverage and for manual positions are built in place and write through the same object.
 * Rotation, Routing and ResetLimits get no props, because they work with queries and mutations of
 * their own.
 */
import { USUAL_LEVERAGE } from '#core/data/risk';
import { useTranslate } from '#i18n/useTranslate';
import { AfterPainting } from '#ui/AfterPainting';
import { classes } from '#ui/classes';
import { DialedField } from '#ui/DialedField';
import { Note } from '#ui/Note';
import { SettingsCard } from '#ui/SettingsCard';
import { SettingsColumns } from '#ui/SettingsColumns';
import { SettingsHead } from '#ui/SettingsHead';
import { MarginBuffer } from './MarginBuffer';
import { ResetLimits } from './ResetLimits';
import { RiskPresets } from './RiskPresets';
import { Rotation } from './Rotation';
import { Routing } from './Routing';
import { SafetySuite } from './SafetySuite';
import { TradesPerDay } from './TradesPerDay';
import { useBotLimits } from './useBotLimits';
import './botConfigPanel.css';

/**
 * Ends the slider and also caps the displayed number: a stored 35 appears as "20 / 20". The cap is
 * applied for display only and writes nothing back.
 */
const MOST_MANUAL_POSITIONS = 20;

/** Limits for all automatic trading: how it trades at the left, what stops it at the right. */
export default function BotConfigPanel() {
  const t = useTranslate();
  const limits = useBotLimits();
  // The two flags are used separately: without isKnown the panel only gets another class, while
  // hasFailed adds the warning. The cards are rendered in each case, with the values the form
  // holds at that time.
  const { values, change, save, isKnown, hasFailed } = limits;
  /** 0 without a limit. */
  const positions = Math.min(values.max_pos_manual ?? 0, MOST_MANUAL_POSITIONS);
  // While no leverage is stored, its slider stands at USUAL_LEVERAGE, but that number is not
  // written until the slider is moved. The slider for positions uses 0 for "no limit", which the
  // record keeps as null: `count || null` turns 0 into null and leaves 7 as 7.
  return (
    <div className={classes('plate bot-config', !isKnown && 'not-known')}>
      <SettingsHead title={t('botConfigPanel.pageTitle')} desc={t('botConfigPanel.pageDesc')} />
      {hasFailed && <Note tone="warn">{t('botConfigPanel.notKnown')}</Note>}
      <SettingsColumns
        left={
          <>
            <RiskPresets {...limits} />
            <SettingsCard title={t('botConfigPanel.leverageTitle')} sub={t('botConfigPanel.leverageSub')}>
              <DialedField
                label={t('botConfigPanel.defaultLeverageLabel')}
                help={t('botConfigPanel.defaultLeverageHelp')}
                min={1}
                max={125}
                ends={['1×', '125×']}
                value={values.default_leverage ?? USUAL_LEVERAGE}
                onChange={(leverage) => change({ default_leverage: leverage })}
                onLeave={save}
              >
                {`${values.default_leverage ?? USUAL_LEVERAGE}×`}
              </DialedField>
            </SettingsCard>
            <TradesPerDay {...limits} />
            <AfterPainting>
              <SettingsCard title={t('botConfigPanel.positionLimitsTitle')} sub={t('botConfigPanel.positionLimitsSub')}>
                <DialedField
                  label={t('botConfigPanel.maxManualPosLabel')}
                  help={t('botConfigPanel.maxManualPosHelp')}
                  min={0}
                  max={MOST_MANUAL_POSITIONS}
                  ends={['∞', String(MOST_MANUAL_POSITIONS)]}
                  value={positions}
                  onChange={(count) => change({ max_pos_manual: count || null })}
                >
                  {positions ? `${positions} / ${MOST_MANUAL_POSITIONS}` : t('botConfigPanel.maxTradesUnlimitedValue')}
                </DialedField>
              </SettingsCard>
              <Rotation />
            </AfterPainting>
          </>
        }
        right={
          <>
            <SafetySuite {...limits} />
            <MarginBuffer {...limits} />
            <AfterPainting>
              <Routing />
              <ResetLimits />
            </AfterPainting>
          </>
        }
      />
    </div>
  );
}
