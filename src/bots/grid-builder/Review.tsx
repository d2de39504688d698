import type { ReactNode } from 'react';
import type { Backtest } from '#bots/builder/useBacktest';
import { formatUsd } from '#core/format/usd';
import type { GridPlan } from '#engines/bots/gridPlan';
import { translateCode } from '#i18n/catalogue';
import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from '#ui/classes';
import { InfoBadge } from '#ui/InfoBadge';
import { KeyValue } from '#ui/KeyValue';
import { PanelHead } from '#ui/PanelHead';
import { advancedRows } from './advancedRows';
import { BacktestRows } from './BacktestRows';
import { GRID_DIRECTION_KEYS } from './DirectionChoice';
import { RangeRows } from './RangeRows';
import { usePresetCards } from './usePresetCards';

const TAGS = {
  strong: (run: ReactNode) => <strong>{run}</strong>,
  b: (run: ReactNode) => <b>{run}</b>,
};

interface BlockProps {
  readonly title: string;
  readonly children: ReactNode;
}

const Block = ({ title, children }: BlockProps) => (
  <section>
    <PanelHead title={title} />
    <dl className="body">{children}</dl>
  </section>
);

interface ReviewProps {
  readonly plan: GridPlan;
  readonly market: string;
  readonly backtest: Backtest;
}

/** All that will be sent, once more and in words. */
export function Review({ plan, market, backtest }: ReviewProps) {
  const t = useTranslate();
  const { pair, settings, card, brakes } = plan;
  const named = usePresetCards().find(({ presetKey }) => presetKey === card.presetKey.toLowerCase());
  const advanced = advancedRows(settings);
  const action = brakes.maxDDAction;
  const actionName = translateCode(`breaker.action${action.charAt(0).toUpperCase()}${action.slice(1)}Label`, action);
  return (
    <section className="grid-review">
      <header>
        <h2>{t('gridBuilder.confirmHeading')}</h2>
        <p className="hint">
          <RichText text="gridBuilder.confirmLead" tags={TAGS} />
        </p>
      </header>
      <Block title={t('gridBuilder.confirmStrategy')}>
        <KeyValue label={t('gridBuilder.confirmPreset')}>
          {named ? `${named.icon} ${named.name}` : card.presetKey}
        </KeyValue>
        <KeyValue label={t('gridBuilder.confirmPair')}>{pair.symbol}</KeyValue>
        <KeyValue label={t('gridBuilder.confirmExchange')}>{market}</KeyValue>
        <KeyValue label={t('gridBuilder.summaryDirection')}>{t(GRID_DIRECTION_KEYS[settings.direction])}</KeyValue>
      </Block>
      <Block title={t('gridBuilder.confirmRangeAlloc')}>
        <RangeRows plan={plan} />
      </Block>
      <Block title={t('gridBuilder.confirmCircuitBreaker')}>
        <KeyValue label={t('gridBuilder.confirmMaxDd')}>
          {t('gridBuilder.confirmMaxDdAction', { pct: Number(brakes.maxDD), action: actionName })}
        </KeyValue>
        <KeyValue label={t('gridBuilder.confirmDailyLossLimit')}>
          {brakes.dailyLossMode === 'pct'
            ? t('gridBuilder.confirmDailyPct', { pct: Number(brakes.dailyLossPct) })
            : `$${brakes.dailyLoss}`}
        </KeyValue>
        <KeyValue
          label={
            <>
              {t('gridBuilder.confirmCapitalLock')} <InfoBadge text={t('gridBuilder.confirmCapitalLockInfo')} />
            </>
          }
        >
          {formatUsd(brakes.capLock, 0)}
        </KeyValue>
      </Block>
      {advanced.length > 0 && (
        <Block title={t('gridBuilder.confirmAdvanced')}>
          {advanced.map(({ name, value, isRisk }) => (
            <KeyValue key={name} label={t(`gridBuilder.${name}Label`)}>
              <span className={classes(isRisk && 'dn')}>{value}</span>
            </KeyValue>
          ))}
        </Block>
      )}
      <Block title={t('gridBuilder.confirmBacktestSummary')}>
        <BacktestRows backtest={backtest} />
      </Block>
      <footer className="hint">
        <RichText text="gridBuilder.disclaimer" tags={TAGS} />
      </footer>
    </section>
  );
}
