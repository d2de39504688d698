/*
 * Sums up the planned bot for a last look: strategy, range and allocation, brakes, advanced
 * settings and backtest, in that order. It takes no `act`, so the summary only reads the plan and
 * the backtest that the parent hands in. Each block gets just the slice that it shows, except
 * RangeRows, which takes the whole plan.
 */
import { memo, type ReactNode } from 'react';
import type { Backtest } from '#bots/builder/useBacktest';
import type { GridPlan } from '#engines/bots/gridPlan';
import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';
import { KeyValue } from '#ui/KeyValue';
import { advancedRows } from './advancedRows';
import { BacktestRows } from './BacktestRows';
import { BrakesBlock } from './BrakesBlock';
import { RangeRows } from './RangeRows';
import { ReviewBlock } from './ReviewBlock';
import { StrategyBlock } from './StrategyBlock';

/**
 * Renderers for the tags inside translated texts, keyed by tag name. They stand outside the
 * components so that RichText gets the same object on each render.
 */
const TAGS = {
  strong: (run: ReactNode) => <strong>{run}</strong>,
  b: (run: ReactNode) => <b>{run}</b>,
};

/**
 * Has no props, so with memo a new plan or backtest doesn't render it again.
 */
const Lead = memo(function Lead() {
  const t = useTranslate();
  return (
    <header>
      <h2>{t('gridBuilder.confirmHeading')}</h2>
      <p className="hint">
        <RichText text="gridBuilder.confirmLead" tags={TAGS} />
      </p>
    </header>
  );
});

interface ReviewProps {
  readonly plan: GridPlan;
  readonly market: string;
  readonly backtest: Backtest;
}

/** Summary of everything that will be sent. */
export function Review({ plan, market, backtest }: ReviewProps) {
  const t = useTranslate();
  const { pair, settings, card, brakes, capLock } = plan;
  // With no rows the whole block is left out. A row's name is its React key and also forms its
  // label key, so a new row needs a `gridBuilder.<name>Label` translation.
  const advanced = advancedRows(settings);
  return (
    <section className="grid-review">
      <Lead />
      <StrategyBlock presetKey={card.presetKey} symbol={pair} market={market} direction={settings.direction} />
      <ReviewBlock title={t('gridBuilder.confirmRangeAlloc')}>
        <RangeRows plan={plan} />
      </ReviewBlock>
      <BrakesBlock brakes={brakes} capLock={capLock} />
      {advanced.length > 0 && (
        <ReviewBlock title={t('gridBuilder.confirmAdvanced')}>
          {advanced.map(({ name, value, isRisk }) => (
            <KeyValue key={name} label={t(`gridBuilder.${name}Label`)}>
              <span className={classes(isRisk && 'dn')}>{value}</span>
            </KeyValue>
          ))}
        </ReviewBlock>
      )}
      <ReviewBlock title={t('gridBuilder.confirmBacktestSummary')}>
        <BacktestRows backtest={backtest} />
      </ReviewBlock>
      <footer className="hint">
        <RichText text="gridBuilder.disclaimer" tags={TAGS} />
      </footer>
    </section>
  );
}
