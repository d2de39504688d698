/*
 * Offers the strategies as radio tiles and reports the pick to the parent, which owns the choice
 * and passes it back as `strategy`. Names and descriptions are looked up by id, while tags are
 * shown untranslated.
 */
import { translateCode } from '#i18n/catalogue';
import { useTranslate } from '#i18n/useTranslate';
import { Icon } from '#ui/Icon';
import { RadioTiles } from '#ui/RadioTiles';
import { StepHead } from './StepHead';
import { STRATEGIES, type StrategyId } from './strategies';
import './choices.css';

interface StrategyStepProps {
  /**
   * Unlike the risk profile this can't be null, so the parent has to start with a strategy.
   */
  readonly strategy: StrategyId;
  readonly onChoose: (strategy: StrategyId) => void;
}

/**
 * Each feature doubles as its React key, so a strategy must not list the same one twice. It may be
 * a text key or plain text, hence its use for both arguments of `translateCode`.
 */
export function StrategyStep({ strategy, onChoose }: StrategyStepProps) {
  const t = useTranslate();
  return (
    <>
      <StepHead step="strategy" />
      <RadioTiles
        className="onb-cards"
        look="rows"
        label={t('onboarding.strategyEyebrow')}
        value={strategy}
        onChange={onChoose}
        tiles={STRATEGIES.map(({ id, tag, sign, Icon: Drawing, features }) => ({
          value: id,
          content: (
            <span className={`onb-card ${id}`}>
              <span className="row">
                <span className="vh">{sign}</span>
                <Icon of={Drawing} size="l" />
                <b className="onb-name">{t(`onboarding.strat.${id}.name`)}</b>
                <span className="lab">{tag}</span>
              </span>
              <span className="f2">{t(`onboarding.strat.${id}.desc`)}</span>
              <span className="features">
                {features.map((feature) => (
                  <span key={feature}>{translateCode(feature, feature)}</span>
                ))}
              </span>
            </span>
          ),
        }))}
      />
    </>
  );
}
