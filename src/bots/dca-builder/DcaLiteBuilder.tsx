import { useEffect } from 'react';
import { RefusalNote } from '#blocks/refusal/RefusalNote';
import { BuilderPage } from '#bots/builder/BuilderPage';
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
import { liteChoicesOf, NEW_LITE } from '#engines/bots/dcaLitePlan';
import { dcaLiteDeployRequest, dcaLiteUpdateRequest } from '#engines/bots/dcaLiteRequests';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Note } from '#ui/Note';
import { ScreenHead } from '#ui/ScreenHead';
import { usePhoneWidth } from '#ui/usePhoneWidth';
import { deployFromBuilder } from './deployments';
import { PairChoice } from './Market';
import './dcaBuilder.css';

export interface DcaLiteBuilderProps {
  /** The bot that is edited; without one a new bot is built. */
  readonly initialBot?: DcaBot;
  /** What stands around it has a head already, and tells in it of the exchange where the new bot will trade. */
  readonly onExchange?: (exchange: string) => void;
  readonly onClose: () => void;
}

/** A DCA bot from a handful of sliders: it spends exactly its capital. */
export default function DcaLiteBuilder({ initialBot: bot, onExchange, onClose }: DcaLiteBuilderProps) {
  const t = useTranslate();
  const isPhone = usePhoneWidth();
  const { plan, act } = usePlan(LITE_FORM, () => (bot ? liteChoicesOf(bot) : NEW_LITE));
  const { settings, fault, shortfall, minBuy, leastCapital } = plan;
  const { pair, exchange, direction, capital, cycles } = settings;
  useEffect(() => onExchange?.(exchange), [onExchange, exchange]);

  const deploying = useServiceMutation(deployFromBuilder);
  const saving = useServiceMutation(updateDcaBotMutation);
  const isBusy = deploying.pending || saving.pending;
  const [refusal] = useRefusal(bot ? bot.id : NEW_BOT, true);
  const send = () => {
    const told = { onSuccess: onClose };
    if (bot) saving.run({ bot, change: dcaLiteUpdateRequest(settings) }, told);
    else deploying.run(dcaLiteDeployRequest(settings), told);
  };
  const tooSmall =
    fault === 'belowMinimum' &&
    t('dcaLite.belowMin', {
      base: formatDecimals(settings.base),
      min: formatDecimals(minBuy),
      need: formatDecimals(leastCapital, 0),
    });

  const market = <LiteMarket plan={plan} act={act} hasPairChoice={plan.isNew && !isPhone} />;
  const form = (
    <div className="dca-form">
      {isPhone && plan.isNew && (
        <div className="dca-pair">
          <PairChoice pair={pair} exchange={exchange} act={act} />
        </div>
      )}
      <LiteSettings plan={plan} act={act} />
    </div>
  );
  return (
    <BuilderPage
      warnings={
        shortfall &&
        !refusal && (
          <Note tone="warn">
            {t('dcaBuilder.marginPreflight', {
              free: formatDecimals(shortfall.free),
              need: formatDecimals(shortfall.need),
            })}
          </Note>
        )
      }
      fault={
        refusal ? <RefusalNote error={refusal} exchange={exchange} /> : tooSmall && <Note tone="warn">{tooSmall}</Note>
      }
      summary={[
        pair,
        t(direction === 'short' ? 'dcaBuilder.directionShort' : 'dcaBuilder.directionLong'),
        formatUsdInFull(capital),
        t(cycles ? 'dcaLite.cycleOn' : 'dcaLite.cycleOff'),
        exchange,
      ].join(' · ')}
      action={
        <Button
          look="primary"
          size="big"
          busy={isBusy}
          disabled={fault !== null}
          title={tooSmall || (fault === 'noAmount' ? t('dcaBuilder.noAmountTitle') : undefined)}
          onClick={send}
        >
          {bot
            ? t(isBusy ? 'dcaBuilder.saving' : 'dcaBuilder.saveChanges')
            : t(isBusy ? 'dcaBuilder.deploying' : 'dcaLite.deploy')}
        </Button>
      }
    >
      {!onExchange && <ScreenHead title={t(bot ? 'dcaBuilder.editTitle' : 'dcaBuilder.newTitle')} onBack={onClose} />}
      <div className="build">
        {isPhone ? form : market}
        {isPhone ? market : form}
      </div>
      <LiteReview plan={plan} />
    </BuilderPage>
  );
}
