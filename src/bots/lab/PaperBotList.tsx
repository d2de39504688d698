/*
 * Lists the paper DCA bots as tiles and runs the actions chosen on them. One query brings the bots
 * together with the state of the engine, and a lookup adds a price to each bot. All tiles share a
 * single mutation: its `pending` holds back actions on every tile, and its `args` tell which bot
 * is being changed.
 */
import { useCallback } from 'react';
import { paperDcaBotsQuery } from '#core/data/bots/botQueries';
import { changePaperBotMutation } from '#core/data/bots/changePaperBotMutation';
import { useLastPriceLookup } from '#core/data/useLivePriceLookup';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { translate } from '#i18n/catalogue';
import { useTranslate } from '#i18n/useTranslate';
import type { PaperDcaBot } from '#records/dcaBots';
import { EmptyState } from '#ui/EmptyState';
import { ListStates } from '#ui/ListStates';
import { Note } from '#ui/Note';
import { Tiles } from '#ui/Tiles';
import { PaperBotTile } from './PaperBotTile';

export type PaperAct = 'pause' | 'resume' | 'stop' | 'delete';

const changeMutation: typeof changePaperBotMutation = {
  ...changePaperBotMutation,
  // Deleting is the only act with a question; the others return null. `translate` is used because
  // this runs outside a component, where the `useTranslate` hook can't be called.
  asks: ({ bot, act }) =>
    act === 'delete'
      ? {
          title: translate('ui.delete'),
          pair: bot.pair,
          consequences: [translate('dcaPaper.confirmDelete')],
          confirmLabel: translate('ui.delete'),
        }
      : null,
};

export function PaperBotList() {
  const t = useTranslate();
  const answer = useServiceQuery(paperDcaBotsQuery());
  const bots = answer.data?.items ?? [];
  // Only an explicit false counts as inactive, so nothing is reported as asleep while the answer
  // is loading.
  const isAwake = answer.data?.engine_active !== false;
  const priceOf = useLastPriceLookup(bots.map(({ exchange }) => exchange));
  const { run, pending, args } = useServiceMutation(changeMutation);
  // Stays the same function as long as `run` does. A new one on each render would defeat the
  // `memo` around the tiles.
  const act = useCallback((bot: PaperDcaBot, wanted: PaperAct) => run({ bot, act: wanted }), [run]);
  return (
    <>
      <Note tone="warn">{t('dcaPaper.disclaimer')}</Note>
      {!isAwake && bots.length > 0 && <Note role="status">{t('dcaPaper.engineInactive')}</Note>}
      <ListStates
        items={answer.data && bots}
        request={answer}
        loading={t('dcaPaper.loading')}
        failed={t('dcaPaper.loadError')}
        empty={<EmptyState title={t('dcaPaper.empty')} />}
      >
        {(items) => (
          <Tiles label={t('lab.tabPaper')}>
            {items.map((bot) => (
              <PaperBotTile
                key={bot.id}
                bot={bot}
                {...priceOf(bot.pair, bot.exchange)}
                isAwake={isAwake}
                isBusy={pending && args?.bot.id === bot.id}
                mustWait={pending}
                act={act}
              />
            ))}
          </Tiles>
        )}
      </ListStates>
    </>
  );
}
