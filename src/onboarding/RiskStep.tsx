/*
 * Offers the risk profiles as radio tiles and hands the pick to the parent. The step keeps no
 * choice itself: `profile` comes in, a pick leaves through `onChoose`, and the tile changes once
 * the parent passes the new id back. Per-trade risk and leverage come straight from the profile,
 * while the daily stop is computed from the risk.
 */
import { useTranslate } from '#i18n/useTranslate';
import { firstDailyStop } from '#records/risk';
import { Icon } from '#ui/Icon';
import { RadioTiles } from '#ui/RadioTiles';
import { Stat } from '#ui/Stat';
import { RISK_PROFILES, type RiskProfileId } from './riskProfiles';
import { StepHead } from './StepHead';
import './choices.css';

interface RiskStepProps {
  /**
   * Null matches no tile's value, so nothing is preselected.
   */
  readonly profile: RiskProfileId | null;
  readonly onChoose: (profile: RiskProfileId) => void;
}

/**
 * The id is also a CSS class and part of the text keys: `balanced` needs
 * `onboarding.risk.balanced.tag` and `.desc`.
 */
export function RiskStep({ profile, onChoose }: RiskStepProps) {
  const t = useTranslate();
  return (
    <>
      <StepHead step="risk" />
      <RadioTiles
        className="onb-cards"
        look="rows"
        label={t('onboarding.riskEyebrow')}
        value={profile}
        onChange={onChoose}
        tiles={RISK_PROFILES.map(({ id, name, sign, Icon: Drawing, risk, leverage }) => ({
          value: id,
          content: (
            <span className={`onb-card ${id}`}>
              <span className="row">
                <span className="vh">{sign}</span>
                <Icon of={Drawing} size="l" />
                <b className="onb-name">{name}</b>
                <span className="lab">{t(`onboarding.risk.${id}.tag`)}</span>
              </span>
              <span className="f2">{t(`onboarding.risk.${id}.desc`)}</span>
              <span className="figures">
                <Stat size="l" label={t('onboarding.riskMetaPerTrade')}>
                  {risk}%
                </Stat>
                <Stat label={t('onboarding.riskMetaDailyStop')}>
                  {firstDailyStop({ risk_pct_per_trade: risk }).toFixed(1)}%
                </Stat>
                <Stat label={t('onboarding.riskMetaMaxLev')}>{leverage}×</Stat>
              </span>
            </span>
          ),
        }))}
      />
    </>
  );
}
