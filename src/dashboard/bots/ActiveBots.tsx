/*
 * Merges grid and DCA bots into one sorted list, lets the user filter it by state, and shows the
 * first few as cards. Data flows from the two queries through results and capital per exchange
 * into sortBots, then through the chip filter and the cut to the maximum. The count and the cards
 * wait for both queries, so a list of only one kind is never presented as complete.
 */
import { goTo } from '#base/address';
import { openPair } from '#blocks/screens/openPair';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { dcaBotsQuery, gridBotsQuery } from '#core/data/bots/botQueries';
import { useBotResults } from '#core/data/bots/useBotResults';
import { useCapitalByExchange } from '#core/data/bots/useCapitalByExchange';
import { BOT_STATE_KEYS } from '#core/format/botStates';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useKeptHeight } from '#dashboard/useKeptHeight';
import type { Bot } from '#engines/bots/Bot';
import { type BotState, botStateOf } from '#engines/bots/botStateOf';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Chips } from '#ui/Chips';
import { EmptyState } from '#ui/EmptyState';
import { ListStates } from '#ui/ListStates';
import { PanelHead } from '#ui/PanelHead';
import { Tiles } from '#ui/Tiles';
import { useChipFilter } from '#ui/useChipFilter';
import { BotCard } from './BotCard';
import { type ShownBot, sortBots } from './sortBots';

/**
 * Largest number of cards shown; the rest are only counted in the button that leads to the Bots
 * tab.
 */
const MOST = 8;
/**
 * Gives the order in which the chips are passed to the filter. A state missing here gets no chip,
 * and its bots are found only under all.
 */
const STATES: readonly BotState[] = ['pending', 'active', 'armed', 'filter', 'margin', 'paused'];

/** Live bots, the largest loss first. */
export function ActiveBots({ onNav }: { readonly onNav: NavigateTab }) {
  const t = useTranslate();
  const grid = useServiceQuery(gridBotsQuery());
  const dca = useServiceQuery(dcaBotsQuery());
  // Until a query has data it contributes no bots, so the hooks below can run on every render, as
  // React requires.
  const live = [...(grid.data?.items ?? []), ...(dca.data?.items ?? [])];
  const resultOf = useBotResults(live);
  const capital = useCapitalByExchange();
  // The state depends on the capital of the bot's exchange as well as on the bot, so it is worked
  // out here and carried along in each ShownBot for the filter and the card.
  const bots = sortBots(live, resultOf, (bot) => botStateOf(bot, capital));
  const { shown, filter } = useChipFilter<ShownBot, BotState | 'all'>(
    bots,
    [
      { value: 'all', label: t('dash.botFilter.all'), fits: () => true },
      ...STATES.map((state) => ({
        value: state,
        label: t(BOT_STATE_KEYS[state]),
        fits: (bot: ShownBot) => bot.state === state,
      })),
    ],
    { first: ['active'] },
  );
  // Counted after filtering: 11 fitting bots give 3 more. With 8 or fewer it is 0 or negative, and
  // the button is left out.
  const more = shown.length - MOST;
  const kept = useKeptHeight('bots');
  // ListStates takes a single request. Choosing the grid one when it failed, and the DCA one
  // otherwise, makes a failure of either reach the user.
  const request = grid.isError ? grid : dca;

  return (
    <section {...kept} className="active-bots">
      <PanelHead
        title={t('dash.activeBots')}
        count={grid.data && dca.data && bots.length}
        end={
          <>
            {more > 0 && (
              <Button look="quiet" size="sm" onClick={() => onNav('Bots')}>
                {t('dash.botsMore', { count: more })}
              </Button>
            )}
            <Button look="quiet" size="sm" onClick={() => onNav('Bots')}>
              {t('dash.openEarn')}
            </Button>
          </>
        }
      >
        {bots.length > 0 && <Chips label={t('dash.botsFilter')} {...filter} />}
      </PanelHead>
      <ListStates
        items={grid.data && dca.data && shown.slice(0, MOST)}
        request={request}
        loading={t('ui.loading')}
        failed={t('dash.botsLoadError')}
        empty={<EmptyState title={t('dash.noBots')}>{t('dash.noBotsHint')}</EmptyState>}
        expected={2}
      >
        {(items) => (
          <Tiles label={t('dash.activeBots')} minWidth={250}>
            {items.map((item) => (
              <BotCard
                key={item.bot.id}
                {...item}
                onOpen={openBots}
                onChart={() => openPair({ symbol: item.bot.pair }, onNav)}
              />
            ))}
          </Tiles>
        )}
      </ListStates>
    </section>
  );
}

/**
 * The kind completes the view name, so a grid bot opens earn-grid. The constant is read only
 * during rendering, after the module has loaded, which is why it may stand below the component.
 */
const openBots = ({ kind }: Bot) => goTo({ query: { tab: 'Bots', bview: `earn-${kind}` } });
