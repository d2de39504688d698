import { useMemo } from 'react';
import { isPositive } from '#base/isPositive';
import { RefusalNote } from '#blocks/refusal/RefusalNote';
import { BacktestPanel } from '#bots/builder/BacktestPanel';
import { BuilderPage } from '#bots/builder/BuilderPage';
import { useBacktest } from '#bots/builder/useBacktest';
import { usePlan } from '#bots/builder/usePlan';
import { ChartLoadingPlaceholder } from '#chart/ChartLoadingPlaceholder';
import { NEW_BOT } from '#core/data/bots/deployBot';
import { formatDecimals } from '#core/format/decimals';
import { useRefusal } from '#core/query/useRefusal';
import { useServiceMutation } from '#core/query/useServiceMutation';
import type { DcaChoices } from '#engines/bots/DcaChoices';
import { dcaBacktestRequest, dcaDeployRequest } from '#engines/bots/dcaRequests';
import { useTranslate } from '#i18n/useTranslate';
import { AfterPainting } from '#ui/AfterPainting';
import { Button } from '#ui/Button';
import { Figure } from '#ui/Figure';
import { Note } from '#ui/Note';
import { RestsUnseen } from '#ui/RestsUnseen';
import { ScreenHead } from '#ui/ScreenHead';
import { Tag } from '#ui/Tag';
import { usePhoneWidth } from '#ui/usePhoneWidth';
import { Brakes } from './Brakes';
import { DirectionChoice } from './DirectionChoice';
import { DCA_FORM } from './dcaForm';
import { deployFromBuilder, deployOnPaper } from './deployments';
import { ExitOptions } from './ExitOptions';
import { FilterEditor } from './FilterEditor';
import { INTERVAL_LABELS } from './intervalLabels';
import { keepEndInSight } from './keepEndInSight';
import { LadderTable } from './LadderTable';
import { Market, PairChoice } from './Market';
import { PaperEquity } from './PaperEquity';
import { PlannedBuys } from './PlannedBuys';
import { PortfolioCheck } from './PortfolioCheck';
import { PresetRow, useDcaCards } from './PresetRow';
import { RiskNote } from './RiskNote';
import { ScheduleCard } from './ScheduleCard';
import { SharedPosition } from './SharedPosition';
import { AmountField, CountField, LeverageSlider, TakeProfitField } from './Sizes';
import { Spacing } from './Spacing';
import { Summary } from './Summary';
import { useChartHeight } from './useChartHeight';
import { useFaultText } from './useFaultText';
import './dcaBuilder.css';

interface DcaCreateViewProps {
  readonly first: () => DcaChoices;
  /** The host has a head already. */
  readonly embedded: boolean;
  readonly onClose: () => void;
}

/** A new DCA bot, live or on paper. */
export function DcaCreateView({ first, embedded, onClose }: DcaCreateViewProps) {
  const t = useTranslate();
  const isPhone = usePhoneWidth();
  const chartHeight = useChartHeight();
  const { plan, act } = usePlan(DCA_FORM, first);
  const {
    use,
    pair,
    exchange,
    direction,
    amount,
    effLev,
    schedule,
    soEnabled,
    soCount,
    filters,
    funded,
    risk,
    limits,
  } = plan;
  const isPaper = use === 'paper';
  const perBuy = isPositive(amount) ? amount : 0;
  const card = useDcaCards().find(({ id }) => id === plan.cardId);

  const backtest = useBacktest(useMemo(() => dcaBacktestRequest(plan), [plan]));
  const { run, pending } = useServiceMutation(isPaper ? deployOnPaper : deployFromBuilder);
  const [refusal] = useRefusal(NEW_BOT, true);
  const fault = useFaultText(plan);
  // What is only on its way needs no line that comes and goes.
  const remark = plan.fault === 'loading' ? null : fault;

  const market = (
    <div ref={keepEndInSight} className="dca-market">
      <AfterPainting before={<ChartLoadingPlaceholder height={chartHeight} />}>
        <Market
          pair={pair}
          exchange={exchange}
          act={act}
          levels={plan.levels}
          overlays={plan.overlays}
          filterTf={filters.tf}
          hasPairChoice={!isPhone}
          height={chartHeight}
        />
        <LadderTable
          full={plan.full}
          funded={funded}
          risk={risk}
          price={plan.price}
          direction={direction}
          effLev={effLev}
          takeProfit={plan.takeProfit}
          count={soCount ?? 0}
        />
      </AfterPainting>
    </div>
  );
  const form = (
    <div className="dca-form">
      {isPhone && (
        <div className="dca-pair">
          <PairChoice pair={pair} exchange={exchange} act={act} />
        </div>
      )}
      <DirectionChoice direction={direction} act={act} />
      <PresetRow cardId={plan.cardId} capital={funded?.modalMax ?? null} act={act} />
      <section className="part duo">
        <AmountField
          amount={amount}
          limits={limits}
          monthly={plan.monthly}
          leverage={effLev}
          direction={direction}
          act={act}
        />
        <LeverageSlider leverage={effLev} act={act} />
        <CountField count={soCount ?? 5} direction={direction} act={act} />
        <TakeProfitField takeProfit={plan.takeProfit ?? 5} direction={direction} act={act} />
      </section>
      <RiskNote
        amount={perBuy}
        leverage={effLev}
        direction={direction}
        capital={funded?.modalMax ?? null}
        hasRows={(funded?.rows.length ?? 0) > 0}
        risk={risk}
      />
      {soEnabled ? (
        <Spacing spacing={plan.spacing} amount={perBuy} direction={direction} act={act} />
      ) : (
        <ExitOptions mode={plan.exitMode} value={plan.exitValue} act={act} />
      )}
      <Brakes
        brakes={plan.brakes}
        stopLoss={plan.stopLoss}
        direction={direction}
        balance={limits.balance}
        mostLock={limits.mostLock}
        avgFullDdPct={risk.stop ? Number(risk.stop.needPct) : null}
        worstLossUsd={risk.worstLossUsd}
        act={act}
      />
      <AfterPainting>
        <ScheduleCard schedule={schedule} direction={direction} hasFilters={filters.chosen.length > 0} act={act} />
      </AfterPainting>
    </div>
  );

  return (
    <BuilderPage
      warnings={
        !isPaper && (
          <>
            {plan.shortfall && !refusal && !fault && (
              <Note tone={plan.shortfall.isSevere ? 'warn' : 'info'}>
                {t('dcaBuilder.marginPreflight', {
                  free: formatDecimals(plan.shortfall.free),
                  need: formatDecimals(plan.shortfall.need),
                })}
              </Note>
            )}
            <SharedPosition pair={pair} exchange={exchange} />
          </>
        )
      }
      fault={
        refusal ? <RefusalNote error={refusal} exchange={exchange} /> : remark && <Note tone="warn">{remark}</Note>
      }
      summary={
        <>
          <span className="m">{card?.name}</span> · <span className="n">${perBuy}</span>/
          {t(INTERVAL_LABELS[schedule.interval])} · {exchange}
          {direction === 'short' && <b className="dn"> · {t('dcaBuilder.directionShort')}</b>}
          {isPhone && risk.worstLossUsd !== null && (
            <span className="worst">
              {t('dcaBuilder.worstCaseLabel')} <Figure text={`−$${formatDecimals(risk.worstLossUsd)}`} result={-1} />
            </span>
          )}
        </>
      }
      action={
        <Button
          look="primary"
          size="big"
          busy={pending}
          disabled={plan.fault !== null}
          title={fault ?? undefined}
          onClick={() => run(dcaDeployRequest(plan), { onSuccess: onClose })}
        >
          {t(pending ? 'dcaBuilder.deploying' : 'dcaBuilder.deployDcaBot')}
        </Button>
      }
    >
      {!embedded && (
        <ScreenHead
          title={t(isPaper ? 'dcaPaper.builderTitle' : 'dcaBuilder.newTitle')}
          detail={isPaper && <Tag tone="warn">{t('dcaPaper.builderBadge')}</Tag>}
          onBack={onClose}
        />
      )}
      {isPaper && <PaperEquity equity={plan.paperEquity} act={act} />}
      <div className="build">
        {isPhone ? form : market}
        {isPhone ? market : form}
      </div>
      <AfterPainting>
        <FilterEditor filters={filters} act={act} />
        <RestsUnseen>
          <BacktestPanel backtest={backtest} />
        </RestsUnseen>
        <RestsUnseen className="review">
          <Summary plan={plan} job={backtest.job} />
          {plan.portfolio && <PortfolioCheck exchange={exchange} portfolio={plan.portfolio} />}
          <PlannedBuys
            amount={perBuy}
            interval={schedule.interval}
            direction={direction}
            hasFilters={filters.isOn}
            full={plan.full}
            funded={funded}
            capLock={plan.brakes.capLock}
          />
        </RestsUnseen>
      </AfterPainting>
    </BuilderPage>
  );
}
