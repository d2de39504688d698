/*
 * Puts the finished plan into words before the bot is started: strategy, pair, schedule, filters,
 * brakes, worst case, fees and the projection of a backtest. Everything but the backtest is read
 * from `plan`, so the rows agree with each other and nothing here changes the form. `Summary` lays
 * out the rows and leaves the longer ones to small components that return text or fragments. Rows
 * about risk appear only once the plan is funded and the amount per buy is above 0.
 */
import { memo, type ReactNode } from 'react';
import { CoinIcon } from '#blocks/marks/CoinIcon';
import { formatBacktestValue } from '#bots/builder/backtestValues';
import type { Backtest } from '#bots/builder/useBacktest';
import { buyAmount } from '#core/data/bots/buyAmount';
import { forDirection } from '#core/data/bots/forDirection';
import { formatDecimals } from '#core/format/decimals';
import { formatAdaptive } from '#core/format/prices';
import { type BreakerValues, brakesOff } from '#engines/bots/BreakerValues';
import type { DcaFilter } from '#engines/bots/dcaFilters';
import type { DcaPlan } from '#engines/bots/dcaPlan';
import { pairToBase } from '#engines/bots/pairToBase';
import { priceShare } from '#engines/bots/priceShare';
import { useTranslate } from '#i18n/useTranslate';
import { InfoBadge } from '#ui/InfoBadge';
import { KeyValue } from '#ui/KeyValue';
import { PanelHead } from '#ui/PanelHead';
import { FILTER_GROUPS } from './filterFields';
import { INTERVAL_LABELS } from './intervalLabels';
import { useDcaCards } from './PresetRow';

/**
 * Flattens the groups of the filter form into one lookup from filter id to text key, built once on
 * load. The labels there lack the `dcaBuilder.` prefix, so it is added here. A filter without an
 * entry would be shown by its id.
 */
const FILTER_LABELS: ReadonlyMap<DcaFilter, string> = new Map(
  FILTER_GROUPS.flatMap(({ items }) => items.map(({ id, label }) => [id, `dcaBuilder.${label}`])),
);

const whole = (figure: number) => formatDecimals(figure, 0);

interface SummaryProps {
  /**
   * Source of every figure except the backtest results; `monthly` is also what the yearly
   * investment is reckoned from.
   */
  readonly plan: DcaPlan;
  readonly job: Backtest['job'];
}

/** Summary of the bot that will be started. */
export const Summary = memo(function Summary({ plan, job }: SummaryProps) {
  const { pair, direction, effLev, schedule, filters, funded, risk, monthly, stopLoss } = plan;
  const t = useTranslate();
  // May find nothing, so name and description are read with `?.` below.
  const card = useDcaCards().find(({ id }) => id === plan.cardId);
  // Label of a row, with an info badge only if there is a text for it. The badge is named after
  // the same label.
  const label = (key: string, info?: string) => (
    <>
      {t(key)}
      {info && <InfoBadge about={t(key)} text={info} />}
    </>
  );
  // Takes the description up to its first dot, and the row puts the dot back: "Buys daily. Never
  // sells." becomes "Buys daily". A decimal point in the first sentence would cut it short as
  // well.
  const [meaning = ''] = card?.desc.split('.') ?? [];
  const base = pairToBase(pair);
  // An empty filter list is marked as a warning, not left out, since the bot then buys without a
  // condition on the trend. The row on the missing stop loss appears for null and for 0 alike.
  // Brakes and the monthly estimate stand outside the funded block, so they show even before an
  // amount is set.
  return (
    <section className="summary">
      <PanelHead title={t('dcaBuilder.confirmHeading')}>
        <span className="hint">{t('dcaBuilder.confirmLead')}</span>
      </PanelHead>
      <dl>
        <KeyValue label={t('dcaBuilder.crStrategy')}>
          <b>{card?.name}</b> · {meaning}.
        </KeyValue>
        <KeyValue label={t('dcaBuilder.pairLabel')}>
          <CoinIcon symbol={base} alt="" /> {base}/USDT · {plan.exchange} Perp
        </KeyValue>
        <KeyValue label={t('dcaBuilder.leverageLabel')}>
          {effLev > 1 ? `${effLev}×` : t('dcaBuilder.crLeverageNone')}
        </KeyValue>
        {direction === 'short' && (
          <KeyValue label={t('dcaBuilder.directionLabel')}>
            <b className="dn">{t('dcaBuilder.crDirectionShortVal')}</b>
          </KeyValue>
        )}
        <KeyValue label={t('dcaBuilder.scheduleCardTitle')}>
          {buyAmount({ ...schedule, amountPerBuy: plan.perBuy })} <Cadence {...schedule} />
        </KeyValue>
        <KeyValue label={t('dcaBuilder.crTrendFilter')}>
          {filters.chosen.length === 0 ? (
            <span className="dn">{t(forDirection('dcaBuilder.crDisabledBuyBlind', plan))}</span>
          ) : (
            <span className="up">
              {[t('dcaBuilder.crEnabled'), ...filters.chosen.map((id) => t(FILTER_LABELS.get(id) ?? id))].join(' · ')}
            </span>
          )}
        </KeyValue>
        <KeyValue label={label('dcaBuilder.crCircuitBreaker', t('dcaBuilder.crCapitalLockInfo'))}>
          <BrakesInWords {...plan.brakes} />
        </KeyValue>
        {funded && plan.perBuy > 0 && (
          <>
            <KeyValue label={label('dcaBuilder.worstCaseLabel', t('dcaBuilder.crWorstCaseInfo'))}>
              <WorstCase plan={plan} />
            </KeyValue>
            {!stopLoss && (
              <KeyValue label={label('dcaBuilder.hardSlLabel', t('dcaLite.confirmNoSl'))}>
                <span className="dn">{t('dcaBuilder.crNoSlShort')}</span>
              </KeyValue>
            )}
            <KeyValue
              label={label(
                'dcaBuilder.feeLabel',
                t('dcaBuilder.feeNote', { pct: String(risk.feePct), usd: formatDecimals(risk.feeUsd) }),
              )}
            >
              <span className="mu">
                {t('dcaBuilder.crFeeShort', { pct: String(risk.feePct), usd: formatDecimals(risk.feeUsd) })}
              </span>
            </KeyValue>
            {risk.isThin && (
              <KeyValue label="">
                <span className="wn">{t('dcaBuilder.feeThinWarn')}</span>
              </KeyValue>
            )}
          </>
        )}
        <KeyValue label={t('dcaBuilder.crMonthlyEst')}>
          <b>${whole(monthly)}</b> <span className="mu">{t('dcaBuilder.crAtCurrentSchedule')}</span>
        </KeyValue>
        <Projection job={job} monthly={monthly} />
      </dl>
      <p className="remark disclaimer">{t('dcaBuilder.pastPerformanceDisclaimer')}</p>
    </section>
  );
});

function Cadence({ interval, buyTime }: DcaPlan['schedule']): ReactNode {
  const t = useTranslate();
  if (interval === 'hourly') return t('dcaBuilder.crEveryHourly');
  // In lower case, because the words follow the amount in the middle of a line. These two
  // intervals and the hourly one return early, so a buy time is never printed for them.
  if (interval === 'trigger' || interval === 'continuous') return t(INTERVAL_LABELS[interval]).toLowerCase();
  // Just the three intervals with a time of day are left here. An empty `buyTime` adds nothing to
  // the text.
  const every = { daily: 'crEveryDaily', weekly: 'crEveryWeekly', monthly: 'crEveryMonthly' }[interval];
  return t(`dcaBuilder.${every}`) + (buyTime && t('dcaBuilder.crScheduleTime', { time: buyTime }));
}

function BrakesInWords(brakes: BreakerValues): ReactNode {
  const t = useTranslate();
  const { maxDD, dailyLoss, dailyLossMode, dailyLossPct, capLock } = brakes;
  const off = brakesOff(brakes);
  // `dailyLossMode` decides which of the two figures counts: a share of equity or a fixed sum in
  // dollars.
  const loss = dailyLossMode === 'pct' ? `${dailyLossPct}${t('breaker.equitySuffix')}` : `$${dailyLoss}`;
  // Brakes that are off leave `false` in the list, which `filter(Boolean)` drops before joining,
  // so no stray separators remain. The capital lock is always listed, so the text is never empty.
  return [
    !off.ddOff && `Max DD ${maxDD}%`,
    !off.dailyOff && t('dcaBuilder.crDailyLoss', { v: loss }),
    `${t('confirmDanger.fieldCapitalLock')} $${whole(capLock)}`,
  ]
    .filter(Boolean)
    .join(' · ');
}

function WorstCase({ plan }: { readonly plan: DcaPlan }): ReactNode {
  const { funded, effLev, price, direction, risk } = plan;
  const t = useTranslate();
  // `Summary` checks this too, but that check doesn't narrow the type of `plan` in here.
  if (!funded) return null;
  const { walk, liqPrice } = risk;
  // Average deviation in percent once the ladder is filled. `priceShare` turns it into a factor on
  // the current price, by direction.
  const average = Number(funded.avgDevPct);
  // Exposure is capital times leverage, so 500 at 3× shows 1500; without leverage it would repeat
  // the capital and is left out. The average needs a known price. If liquidation comes before the
  // last fill, the text names the first order that is no longer reached: after 3 fills, number 4.
  return (
    <>
      {t('dcaBuilder.capitalWord')} <b>${whole(funded.modalMax)}</b>
      {effLev > 1 && t('dcaBuilder.worstCaseExposureShort', { exp: whole(funded.modalMax * effLev) })}
      {price !== null &&
        t(forDirection('dcaBuilder.worstCaseAvg', plan), {
          avg: formatAdaptive(price * priceShare(average, direction)),
          dev: formatDecimals(average, 1),
        })}
      {liqPrice !== null && (
        <span className="dn">
          {` · ${t('dcaBuilder.liquidationWord')} ≈ $${formatAdaptive(liqPrice)}`}
          {walk?.liqBeforeFullFill && t('dcaBuilder.beforeAvg', { n: walk.fillsBeforeLiq + 1 })}
        </span>
      )}
    </>
  );
}

/**
 * Keys of the backtest result with their labels, in the order of display.
 */
const PROJECTED = [
  ['estimated_pnl_pct', 'dcaBuilder.btProjPnlPct'],
  ['estimated_pnl_usd', 'dcaBuilder.btProjPnlUsd'],
  ['total_buys', 'dcaBuilder.btLabelTotalBuys'],
  ['max_drawdown_pct', 'dcaBuilder.btMaxDrawdown'],
] as const;

/** Main results of the last backtest. */
function Projection({ job, monthly }: { readonly job: Backtest['job']; readonly monthly: number }) {
  const t = useTranslate();
  // Falsy unless the job is done and has a result, so a running or failed job reads as not run.
  const result = job?.status === 'done' && job.result;
  // The yearly investment comes from the current plan, not from the backtest: 150 a month gives
  // $1800. Results are compared with `undefined`, so a figure of 0 still gets its row.
  return (
    <>
      <div className="kv heading">
        <dt>{t('dcaBuilder.backtestSummaryHeading')}</dt>
        <dd className="mu">{!result && t('dcaBuilder.backtestNotRun')}</dd>
      </div>
      {result && (
        <>
          <KeyValue label={t('dcaBuilder.invested1yProj')}>${whole(12 * monthly)}</KeyValue>
          {PROJECTED.map(
            ([key, label]) =>
              result[key] !== undefined && (
                <KeyValue key={key} label={t(label)}>
                  {formatBacktestValue(key, result[key], t)}
                </KeyValue>
              ),
          )}
        </>
      )}
    </>
  );
}
