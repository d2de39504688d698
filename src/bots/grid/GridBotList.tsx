/*
 * Shows the grid bots as tiles under a head, a strip of totals and the filter chips, and runs the
 * actions asked for on a tile. A single query supplies the bots, and the results, filter and busy
 * marks are worked out from them by hooks. An action travels from the tile through `act` to the
 * mutation, which asks first when activating or deleting. The chart is one dialog next to the
 * tiles, not one in each tile.
 */
import { useCallback } from 'react';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { GridBotChart } from '#bots/charts/GridBotChart';
import { BotChartDialog } from '#bots/list/BotChartDialog';
import { BotListHead } from '#bots/list/BotListHead';
import { useBotAccounts } from '#bots/list/useBotAccounts';
import { useBotFilter } from '#bots/list/useBotFilter';
import type { Act } from '#core/data/bots/botActs';
import { gridBotsQuery } from '#core/data/bots/botQueries';
import { useBotResults } from '#core/data/bots/useBotResults';
import { useBusyBots } from '#core/data/bots/useBusyBots';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { GridBot } from '#engines/bots/GridBot';
import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import { ChipRow } from '#ui/ChipRow';
import { Chips } from '#ui/Chips';
import { EmptyState } from '#ui/EmptyState';
import { ListStates } from '#ui/ListStates';
import { Tiles } from '#ui/Tiles';
import { useRowDialog } from '#ui/useRowDialog';
import { changeGridBotMutation } from './changeGridBot';
import { GridBotTile } from './GridBotTile';
import { GridSummary } from './GridSummary';

export interface GridBotListProps {
  readonly onOpenBot: (bot: GridBot) => void;
  /** Opens the builder for a new bot with the settings of this one. */
  readonly onClone: (bot: GridBot) => void;
  readonly onNew: () => void;
  readonly onBack: () => void;
  /**
   * Needed only by the chart dialog.
   */
  readonly onNav: NavigateTab;
}

export function GridBotList({ onOpenBot, onClone, onNew, onBack, onNav }: GridBotListProps) {
  const t = useTranslate();
  const answer = useServiceQuery(gridBotsQuery());
  // Empty while loading as well as when there are no bots. Where the two must differ, as for the
  // count in the head and the items of the list, `answer.data` is checked instead.
  const bots = answer.data?.items ?? [];
  // Gives a function from bot to result, which the totals and the tiles share, so both show the
  // same numbers.
  const resultOf = useBotResults(bots);
  const accountOf = useBotAccounts();
  // `found` decides whether the chips appear, and `shown` is what becomes tiles. The totals use
  // neither, but all `bots`.
  const { found, search, shown, filter, hold } = useBotFilter(bots);
  const { run } = useServiceMutation(changeGridBotMutation);
  const busy = useBusyBots();
  // One running action on any bot here makes all tiles wait, while `busy.has` marks just the tile
  // concerned as busy.
  const isBusy = bots.some(({ id }) => busy.has(id));
  // Stays the same function while `hold` and `run` do. The tiles are memoised, and a new function
  // on each render would draw all of them again.
  const act = useCallback(
    (bot: GridBot, wanted: Act) => {
      // Goes before `run`, so that the filter knows about the bot before the action can change its
      // status.
      hold(bot);
      run({ bot, act: wanted });
    },
    [hold, run],
  );
  // `opened` stays set with `isOpen` false while the dialog closes, so the dialog still has a bot
  // to show. Its `number` is the key, so a different number mounts a fresh dialog instead of
  // reusing the chart of another bot.
  const { opened, open: openChart, close: closeChart } = useRowDialog<GridBot>();

  return (
    <div className="plate">
      <BotListHead
        title={t('gridList.title')}
        detail={
          answer.data &&
          t('gridList.countSummary', {
            active: bots.filter(({ status }) => status === 'running').length,
            total: bots.length,
          })
        }
        search={search}
        newBot={t('gridList.newGridBot')}
        onNew={onNew}
        onBack={onBack}
      />
      {bots.length > 0 && <GridSummary bots={bots} resultOf={resultOf} />}
      {found.length > 0 && (
        <ChipRow>
          <Chips label={t('gridList.filterStatusAria')} {...filter} />
        </ChipRow>
      )}
      <ListStates
        items={answer.data && shown}
        request={answer}
        loading={t('gridList.loading')}
        failed={t('gridList.loadError')}
        empty={
          bots.length > 0 ? (
            <EmptyState title={t('gridList.emptyFiltered')} />
          ) : (
            <EmptyState title={<RichText text="gridList.emptyState" tags={{ b: (run) => <b>{run}</b> }} />} />
          )
        }
      >
        {(items) => (
          <Tiles label={t('gridList.title')}>
            {items.map((bot) => (
              <GridBotTile
                key={bot.id}
                bot={bot}
                result={resultOf(bot)}
                otherAccount={accountOf(bot)}
                isBusy={busy.has(bot.id)}
                mustWait={isBusy}
                act={act}
                onOpen={onOpenBot}
                onClone={onClone}
                onChart={openChart}
              />
            ))}
          </Tiles>
        )}
      </ListStates>
      {opened && (
        <BotChartDialog
          key={opened.number}
          bot={opened.about}
          detail={`${opened.about.gridCount} grids`}
          open={opened.isOpen}
          onClose={closeChart}
          onNav={onNav}
        >
          <GridBotChart bot={opened.about} />
        </BotChartDialog>
      )}
    </div>
  );
}
