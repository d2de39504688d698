/*
 * Lays out the page for changing a bot that already exists. The breaker settings can be edited at
 * any time, while the grid's structure gets fields only as long as `isPending` holds; the
 * remaining facts are listed as frozen. Edits go through `act` into the plan, whose `update` is
 * what the send button saves, and a successful save closes the page.
 */
import { Lock } from 'lucide-react';
import { useCallback, useState } from 'react';
import { BreakerPanel } from '#bots/builder/BreakerPanel';
import { BuilderPage } from '#bots/builder/BuilderPage';
import { updateGridBotMutation } from '#core/data/bots/editBot';
import { useRefusal } from '#core/query/useRefusal';
import { useServiceMutation } from '#core/query/useServiceMutation';
import type { BreakerValues } from '#engines/bots/BreakerValues';
import type { GridBot } from '#engines/bots/GridBot';
import { gridActs } from '#engines/bots/gridActs';
import type { GridPlan } from '#engines/bots/gridPlan';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Icon } from '#ui/Icon';
import { ScreenHead } from '#ui/ScreenHead';
import { GridFrozenFacts } from './GridFrozenFacts';
import type { GridAct } from './gridBuilderForm';
import { StructurePart } from './StructurePart';

interface EditViewProps {
  /**
   * Can be a newer state of the bot after polling. The head and the frozen facts follow it, the
   * form does not.
   */
  readonly bot: GridBot;
  readonly plan: GridPlan;
  readonly act: GridAct;
  readonly market: string;
  readonly onClose: () => void;
}

/** Builder page for an existing bot. Its range can be changed only before the bot has started. */
export function EditView({ bot, plan, act, market, onClose }: EditViewProps) {
  const t = useTranslate();
  // `isPending` says that the bot has not started. Don't confuse it with `pending` below, which
  // belongs to the save request.
  const { isPending, fault, update, brakes, settings } = plan;
  const { run: save, pending } = useServiceMutation(updateGridBotMutation);
  // Keeps the bot as it was when the page opened, because `useState` ignores later values of the
  // prop. The save sends this state along with the change, so both refer to the same starting
  // point.
  const [opened] = useState(bot);
  // Looked up by the bot's id, so a refusal for another bot doesn't show up here.
  const [refusal] = useRefusal(bot.id, true);
  const setBrakes = useCallback((change: Partial<BreakerValues>) => act(gridActs.setBrakes(change)), [act]);
  return (
    <BuilderPage
      refusal={{ error: refusal, fallback: t('gridBuilder.errDeployFailed') }}
      exchange={bot.exchange}
      obstacle={fault && { text: t(fault.key, fault.values), isMinor: true }}
      summary={
        <Button look="quiet" onClick={onClose}>
          {t('ui.cancel')}
        </Button>
      }
      send={{
        label: t(pending ? 'ui.saving' : 'gridBuilder.saveChanges'),
        isBusy: pending,
        // Does nothing while the plan has no `update`. After a failed save the page stays open and
        // shows the refusal.
        run: () => update && save({ bot: opened, change: update }, { onSuccess: onClose }),
      }}
    >
      <ScreenHead
        title={t('gridBuilder.editTitle')}
        detail={<span className="mono">{`${bot.pair} · ${bot.status} · ${bot.id}`}</span>}
        onBack={onClose}
      />
      <div className="build grid-build">
        <section className="market">
          <header className="range-head">
            <h2 className="row">
              {t('gridBuilder.structureHeading')} {!isPending && <Icon of={Lock} size="s" />}
            </h2>
            <p className="hint">{t(isPending ? 'botStruct.editable' : 'botStruct.frozen')}</p>
          </header>
          <GridFrozenFacts bot={bot} settings={settings} market={market} isPending={isPending} />
          {isPending && <StructurePart plan={plan} act={act} />}
        </section>
        <div className="sizes">
          <BreakerPanel values={brakes} onChange={setBrakes} worstLossUsd={plan.worstLoss ?? undefined} />
        </div>
      </div>
    </BuilderPage>
  );
}
