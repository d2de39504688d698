/*
 * Builds a new DCA bot or edits an existing one with the reduced form; whether `initialBot` is
 * given decides which. `usePlan` derives a plan from the settings, and the market part, the
 * settings and the review all read that plan and change it through `act`. `send` then picks the
 * deploy or the update request, and both close the builder on success. The plan also supplies the
 * fault that blocks sending, the warnings for new bots and, where possible, a capital that would
 * remove the fault.
 */
import { useEffect, useState } from 'react';
import { BuilderPage } from '#bots/builder/BuilderPage';
import { UseAmount } from '#bots/builder/UseAmount';
import { usePlan } from '#bots/builder/usePlan';
import { LiteMarket } from '#bots/dca-lite/LiteMarket';
import { LiteReview } from '#bots/dca-lite/LiteReview';
import { LiteSettings } from '#bots/dca-lite/LiteSettings';
import { LITE_FORM } from '#bots/dca-lite/liteForm';
import { NEW_BOT } from '#core/data/bots/deployBot';
import { updateDcaBotMutation } from '#core/data/bots/editBot';
import { formatDecimals } from '#core/format/decimals';
import { formatUsdInFull } from '#core/format/usd';
import { useRefusal } from '#core/query/useRefusal';
import { useServiceMutation } from '#core/query/useServiceMutation';
import type { DcaBot } from '#engines/bots/DcaBot';
import { isTight } from '#engines/bots/dcaLimits';
import { liteChoicesOf, NEW_LITE } from '#engines/bots/dcaLitePlan';
import { dcaLiteDeployRequest, dcaLiteUpdateRequest } from '#engines/bots/dcaLiteRequests';
import { useTranslate } from '#i18n/useTranslate';
import { Note } from '#ui/Note';
import { ScreenHead } from '#ui/ScreenHead';
import { usePhoneWidth } from '#ui/usePhoneWidth';
import { deployFromBuilder } from './deployments';
import { PairChoice } from './Market';
import { SharedPosition } from './SharedPosition';
import './dcaBuilder.css';

export interface DcaLiteBuilderProps {
  /** Bot to edit. Without it a new bot is built. */
  readonly initialBot?: DcaBot;
  /** Gets the exchange of the new bot. For hosts with a page head of their own; the builder then shows none. */
  readonly onExchange?: (exchange: string) => void;
  /**
   * Called after a successful deploy or save, and by the back button of the page head if that is
   * shown.
   */
  readonly onClose: () => void;
}

/** Texts for the reasons why the form can't be sent. */
const REASONS = {
  loading: 'dcaBuilder.presetsLoading',
  noAmount: 'dcaBuilder.noAmountTitle',
  belowMinimum: 'dcaLite.belowMin',
} as const;

/** Builder for a DCA bot with a few sliders. Such a bot uses exactly its capital. */
export default function DcaLiteBuilder({ initialBot: bot, onExchange, onClose }: DcaLiteBuilderProps) {
  const t = useTranslate();
  const isPhone = usePhoneWidth();
  // Without a bot the form starts from the shared `NEW_LITE` choices, otherwise from those read
  // out of the bot.
  const { plan, act } = usePlan(LITE_FORM, () => (bot ? liteChoicesOf(bot) : NEW_LITE));
  const { settings, fault, shortfall, minBuy, enoughCapital } = plan;
  const { pair, exchange, direction, capital, cycles } = settings;
  // Reports the exchange once after mounting and again whenever it changes, so the host knows the
  // initial one too. The callback is a dependency: a host that passes a new function on each
  // render gets a call after each of them, so it should keep the function stable.
  useEffect(() => onExchange?.(exchange), [onExchange, exchange]);

  // Hooks can't be called conditionally, so both mutations exist in either mode, though `send`
  // runs just one of them.
  const deploying = useServiceMutation(deployFromBuilder);
  const saving = useServiceMutation(updateDcaBotMutation);
  // Keeps the bot as it was on mounting. The update request is made against this copy, even if the
  // list delivers newer data while the user edits.
  const [opened] = useState(bot);
  const isBusy = deploying.pending || saving.pending;
  // New bots have no id yet, so their refusals are kept under the common key `NEW_BOT`.
  const [refusal] = useRefusal(bot ? bot.id : NEW_BOT, true);
  const send = () => {
    const thenClose = { onSuccess: onClose };
    // `opened` decides and not the current prop, so a builder that started with a bot never
    // deploys a second one, even if the prop disappears.
    if (opened) saving.run({ bot: opened, change: dcaLiteUpdateRequest(settings) }, thenClose);
    else deploying.run(dcaLiteDeployRequest(settings), thenClose);
  };
  // Placeholders for the texts in `REASONS`. All of them are handed over whatever the fault is,
  // and each text picks what it needs.
  const figures = {
    base: formatDecimals(settings.base),
    min: formatDecimals(minBuy),
    need: formatDecimals(enoughCapital, 0),
  };
  // Offers the sufficient capital as a remedy just where the user can reach it. With a
  // `mostCapital` of 500, an `enoughCapital` of 300 gets a button, while 800 gets none, because
  // pressing it would exceed the limit. Other faults get no remedy, as more capital doesn't answer
  // them.
  const canHaveEnough = fault === 'belowMinimum' && enoughCapital !== null && enoughCapital <= plan.mostCapital;

  // The keys let both parts swap places without losing their state when a phone is turned.
  const market = <LiteMarket key="market" plan={plan} act={act} hasPairChoice={plan.isNew && !isPhone} />;
  // On phones the pair is chosen here at the top of the form; on wider screens the market part
  // gets that choice through `hasPairChoice`. The two conditions exclude each other, so the choice
  // is never offered twice. An existing bot gets neither, since its pair is not up for change.
  const form = (
    <div key="form" className="dca-form">
      {isPhone && plan.isNew && (
        <div className="dca-pair">
          <PairChoice pair={pair} exchange={exchange} act={act} />
        </div>
      )}
      <LiteSettings plan={plan} act={act} />
    </div>
  );
  // Warnings concern new bots alone and don't block sending; that is the job of `obstacle`. The
  // shortfall note gives way to a refusal, so that two messages don't compete. Loading counts as a
  // minor obstacle, as it passes without the user. On phones the form comes before the market
  // part, on wider screens after it.
  return (
    <BuilderPage
      warnings={
        plan.isNew && (
          <>
            {shortfall && !refusal && (
              <Note tone="warn">
                {t('dcaBuilder.marginPreflight', {
                  free: formatDecimals(shortfall.free),
                  need: formatDecimals(shortfall.need),
                })}
              </Note>
            )}
            {plan.mayBuyHigher && isTight(settings.base, minBuy) && (
              <Note tone="warn">{t('dcaBuilder.amountTight')}</Note>
            )}
            <SharedPosition pair={pair} exchange={exchange} />
          </>
        )
      }
      needsKey={plan.isNew}
      refusal={{ error: refusal, fallback: t('dcaBuilder.deployFailed') }}
      exchange={exchange}
      obstacle={
        fault && {
          text: t(REASONS[fault], figures),
          isMinor: fault === 'loading',
          remedy: canHaveEnough && (
            <UseAmount amount={enoughCapital} onUse={(amount) => act(() => ({ capital: amount }))} />
          ),
        }
      }
      summary={[
        pair,
        t(direction === 'short' ? 'dcaBuilder.directionShort' : 'dcaBuilder.directionLong'),
        formatUsdInFull(capital),
        t(cycles ? 'dcaLite.cycleOn' : 'dcaLite.cycleOff'),
        exchange,
      ].join(' · ')}
      send={{
        label: bot
          ? t(isBusy ? 'ui.saving' : 'dcaBuilder.saveChanges')
          : t(isBusy ? 'dcaBuilder.deploying' : 'dcaLite.deploy'),
        isBusy,
        run: send,
      }}
    >
      {!onExchange && <ScreenHead title={t(bot ? 'dcaBuilder.editTitle' : 'dcaBuilder.newTitle')} onBack={onClose} />}
      <div className="build">{isPhone ? [form, market] : [market, form]}</div>
      <LiteReview plan={plan} />
    </BuilderPage>
  );
}
