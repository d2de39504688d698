/*
 * Keeps the whole form of a new DCA bot in one plan and renders each part of the page from it. The
 * parts change the plan through `act`, and the next plan flows back down to the market, form,
 * filters, summary and planned buys. The backtest and the deployment both build their requests
 * from this plan, so they describe the same bot. A paper bot takes the same path, with another
 * deploy function, an equity field and no key or margin warnings. The lower sections come inside
 * `AfterPainting`, behind the market and the form.
 */
import { useEffect, useMemo } from 'react';
import { BacktestPanel } from '#bots/builder/BacktestPanel';
import { BuilderPage } from '#bots/builder/BuilderPage';
import { PortfolioCheck } from '#bots/builder/PortfolioCheck';
import { useBacktest } from '#bots/builder/useBacktest';
import { usePlan } from '#bots/builder/usePlan';
import { buyAmount } from '#core/data/bots/buyAmount';
import { NEW_BOT } from '#core/data/bots/deployBot';
import { formatDecimals } from '#core/format/decimals';
import { formatUsd } from '#core/format/usd';
import { useRefusal } from '#core/query/useRefusal';
import { useServiceMutation } from '#core/query/useServiceMutation';
import type { DcaChoices } from '#engines/bots/DcaChoices';
import { dcaBacktestRequest, dcaDeployRequest } from '#engines/bots/dcaRequests';
import { useTranslate } from '#i18n/useTranslate';
import { AfterPainting } from '#ui/AfterPainting';
import { Figure } from '#ui/Figure';
import { Note } from '#ui/Note';
import { RestsUnseen } from '#ui/RestsUnseen';
import { ScreenHead } from '#ui/ScreenHead';
import { Tag } from '#ui/Tag';
import { usePhoneWidth } from '#ui/usePhoneWidth';
import { DCA_FORM } from './dcaForm';
import { deployFromBuilder, deployOnPaper } from './deployments';
import { FilterEditor } from './FilterEditor';
import { INTERVAL_LABELS } from './intervalLabels';
import { NewBotForm } from './NewBotForm';
import { NewBotMarket } from './NewBotMarket';
import { PaperEquity } from './PaperEquity';
import { PlannedBuys } from './PlannedBuys';
import { useDcaCards } from './PresetRow';
import { SharedPosition } from './SharedPosition';
import { Summary } from './Summary';
import { useObstacle } from './useObstacle';
import './dcaBuilder.css';

interface DcaCreateViewProps {
  /**
   * Gives the choices that the form starts with: those of a cloned bot, or the defaults of a new
   * or paper bot.
   */
  readonly first: () => DcaChoices;
  /** See `DcaBuilderProps`. */
  readonly onExchange: ((exchange: string) => void) | undefined;
  /**
   * Used here only by the page head, which is absent when `onExchange` is given. Such a host needs
   * its own way back.
   */
  readonly onClose: () => void;
  /**
   * Runs after a successful deployment. `DcaBuilder` passes `onClose` here if its host has no
   * separate handler.
   */
  readonly onDeployed: () => void;
}

/** Builder page for a new DCA bot, live or paper. */
export function DcaCreateView({ first, onExchange, onClose, onDeployed }: DcaCreateViewProps) {
  const t = useTranslate();
  const isPhone = usePhoneWidth();
  const { plan, act } = usePlan(DCA_FORM, first);
  const { use, pair, exchange, direction, perBuy, schedule, filters, funded, risk } = plan;
  // Read from the plan and not from a prop, so it follows the choices that `first` returned.
  const isPaper = use === 'paper';
  // Reports the first exchange after mounting and then each change. The callback is a dependency,
  // so a host should pass a stable one, such as a state setter; an inline function would be called
  // again after every render.
  useEffect(() => onExchange?.(exchange), [onExchange, exchange]);
  // Undefined if no card has the plan's id. The summary then leaves the name blank.
  const card = useDcaCards().find(({ id }) => id === plan.cardId);

  // There is no request while the amount per buy is not above 0. The memo keeps the same request
  // object until the plan changes, so a render for another reason, such as a turned phone, does
  // not produce a new one.
  const backtest = useBacktest(useMemo(() => (perBuy > 0 ? dcaBacktestRequest(plan) : null), [plan, perBuy]));
  const { run, pending } = useServiceMutation(isPaper ? deployOnPaper : deployFromBuilder);
  const [refusal] = useRefusal(NEW_BOT, true);

  // The keys let both parts swap places without losing their state when a phone is turned.
  const market = <NewBotMarket key="market" plan={plan} act={act} hasPairChoice={!isPhone} />;
  // Exactly one of the two parts offers the choice of pair: the form on a phone, the market
  // elsewhere. Both flags must change together, or the choice would appear twice or not at all.
  const form = <NewBotForm key="form" plan={plan} act={act} hasPairChoice={isPhone} />;

  // The margin note gives way to a refusal or a fault in the plan, so that the user sees the more
  // pressing message alone. On a phone the form comes before the market, and the summary adds the
  // worst loss, written with a minus sign because the plan holds it as an amount.
  return (
    <BuilderPage
      warnings={
        !isPaper && (
          <>
            {plan.shortfall && !refusal && !plan.fault && (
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
      needsKey={!isPaper}
      refusal={{ error: refusal, fallback: t('dcaBuilder.deployFailed') }}
      exchange={exchange}
      obstacle={useObstacle(plan, act)}
      summary={
        <>
          <span className="m">{card?.name}</span> ·{' '}
          <span className="n">{buyAmount({ ...schedule, amountPerBuy: perBuy })}</span>/
          {t(INTERVAL_LABELS[schedule.interval])} · {exchange}
          {direction === 'short' && <b className="dn"> · {t('dcaBuilder.directionShort')}</b>}
          {isPhone && (
            <span className="worst">
              {t('dcaBuilder.worstCaseLabel')}{' '}
              <Figure text={risk.worstLossUsd === null ? null : `−${formatUsd(risk.worstLossUsd)}`} result={-1} />
            </span>
          )}
        </>
      }
      send={{
        label: t(pending ? 'dcaBuilder.deploying' : 'dcaBuilder.deployDcaBot'),
        isBusy: pending,
        // Builds the request at the moment of sending, from the plan of the latest render.
        // `onDeployed` is tied to success, so after a failure the page stays open with the form
        // intact.
        run: () => run(dcaDeployRequest(plan), { onSuccess: onDeployed }),
      }}
    >
      {!onExchange && (
        <ScreenHead
          title={t(isPaper ? 'dcaPaper.builderTitle' : 'dcaBuilder.newTitle')}
          detail={isPaper && <Tag tone="warn">{t('dcaPaper.builderBadge')}</Tag>}
          onBack={onClose}
        />
      )}
      {isPaper && <PaperEquity equity={plan.paperEquity} act={act} />}
      <div className="build">{isPhone ? [form, market] : [market, form]}</div>
      <AfterPainting>
        <FilterEditor filters={filters} act={act} />
        <RestsUnseen>
          <BacktestPanel backtest={backtest} />
        </RestsUnseen>
        <RestsUnseen className="review">
          <Summary plan={plan} job={backtest.job} />
          {plan.portfolio && <PortfolioCheck exchange={exchange} portfolio={plan.portfolio} />}
          <PlannedBuys
            amount={plan.largestBuy}
            interval={schedule.interval}
            direction={direction}
            hasFilters={filters.chosen.length > 0}
            full={plan.full}
            funded={funded}
            capLock={plan.brakes.capLock}
          />
        </RestsUnseen>
      </AfterPainting>
    </BuilderPage>
  );
}
