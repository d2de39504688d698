/*
 * Shows the user's DCA bots as tiles below a head with search, group actions, a summary and filter
 * chips. One query supplies the bots. Results, accounts, capital and running changes come from
 * hooks of their own and are looked up for each tile. Actions from the tiles go through one shared
 * mutation, and one dialog serves the charts of all bots.
 */
import { useCallback } from 'react';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { DcaPopupChart } from '#bots/charts/DcaPopupChart';
import { BotChartDialog } from '#bots/list/BotChartDialog';
import { BotListHead } from '#bots/list/BotListHead';
import { useBotAccounts } from '#bots/list/useBotAccounts';
import { useBotFilter } from '#bots/list/useBotFilter';
import { dcaBotsQuery } from '#core/data/bots/botQueries';
import type { BotAct } from '#core/data/bots/changeBotMutation';
import { useBotResults } from '#core/data/bots/useBotResults';
import { useBusyBots } from '#core/data/bots/useBusyBots';
import { useCapitalByExchange } from '#core/data/bots/useCapitalByExchange';
import { useServiceMutation } from '#core/query/useServiceMutation';
import { useServiceQuery } from '#core/query/useServiceQuery';
import type { DcaBot } from '#engines/bots/DcaBot';
import { marginBlockedPairs } from '#engines/bots/marginBlockedPairs';
import { RichText } from '#i18n/RichText';
import { useTranslate } from '#i18n/useTranslate';
import { ChipRow } from '#ui/ChipRow';
import { Chips } from '#ui/Chips';
import { EmptyState } from '#ui/EmptyState';
import { ListStates } from '#ui/ListStates';
import { Tiles } from '#ui/Tiles';
import { useRowDialog } from '#ui/useRowDialog';
import { changeDcaBotMutation } from './changeDcaBot';
import { DcaBotTile } from './DcaBotTile';
import { DcaGroups } from './DcaGroups';
import { DcaSummary } from './DcaSummary';

export interface DcaBotListProps {
  readonly onOpenBot: (bot: DcaBot) => void;
  readonly onNew: () => void;
  readonly onBack: () => void;
  readonly onNav: NavigateTab;
}

/** List of the user's DCA bots, with actions for each and for groups. */
export function DcaBotList({ onOpenBot, onNew, onBack, onNav }: DcaBotListProps) {
  const t = useTranslate();
  const answer = useServiceQuery(dcaBotsQuery());
  // Empty while the answer is on its way, so the hooks below can run in every render. The list
  // itself receives `answer.data && shown`, which keeps loading apart from having no bots.
  const bots = answer.data?.items ?? [];
  const resultOf = useBotResults(bots);
  const accountOf = useBotAccounts();
  const capital = useCapitalByExchange();
  // Only the tiles follow the search and the filter. The groups, the summary and the count of
  // running bots use all `bots`.
  const { search, shown, filter, hold } = useBotFilter(bots, capital);
  const { run } = useServiceMutation(changeDcaBotMutation);
  const busy = useBusyBots();
  // Kept the same between renders as long as `hold` and `run` are, because the memoized tiles
  // compare it.
  const act = useCallback(
    (bot: DcaBot, wanted: BotAct['act']) => {
      // The filter hears of the bot before the request starts, thus before the action can change
      // the bot's status.
      hold(bot);
      run({ bot, act: wanted });
    },
    [hold, run],
  );
  // The dialog takes `opened.number` as its key, so a new number gives it fresh state. It is also
  // rendered while `isOpen` is false, as long as `opened` is set.
  const { opened, open: openChart, close: closeChart } = useRowDialog<DcaBot>();

  // An empty list has two texts: one if there are bots but the filter hides them, and one if the
  // user has none. The blocking pairs are joined into a string for each tile, since `memo`
  // compares strings by value but would see a new array as a change every time.
  return (
    <div className="plate">
      <BotListHead
        title={t('dcaList.list.title')}
        detail={
          answer.data &&
          t('dcaList.list.activeCount', { count: bots.filter(({ status }) => status === 'running').length })
        }
        search={search}
        newBot={t('dcaList.list.newBot')}
        onNew={onNew}
        onBack={onBack}
      />
      {bots.length > 0 && (
        <>
          <DcaGroups bots={bots} />
          <DcaSummary bots={bots} resultOf={resultOf} />
          <ChipRow>
            <Chips label={t('gridList.filterStatusAria')} {...filter} />
          </ChipRow>
        </>
      )}
      <ListStates
        items={answer.data && shown}
        request={answer}
        loading={t('dcaList.list.loading')}
        failed={t('dcaList.list.loadError')}
        empty={
          bots.length > 0 ? (
            <EmptyState title={t('dcaList.list.filteredEmpty')} />
          ) : (
            <EmptyState title={<RichText text="dcaList.list.emptyDeploy" tags={{ b: (words) => <b>{words}</b> }} />} />
          )
        }
      >
        {(items) => (
          <Tiles label={t('dcaList.list.title')}>
            {items.map((bot) => (
              <DcaBotTile
                key={bot.id}
                bot={bot}
                result={resultOf(bot)}
                otherAccount={accountOf(bot)}
                blockedBy={marginBlockedPairs(bot, capital)?.join() ?? ''}
                isBusy={busy.has(bot.id)}
                act={act}
                onOpen={onOpenBot}
                onChart={openChart}
              />
            ))}
          </Tiles>
        )}
      </ListStates>
      {opened && (
        <BotChartDialog key={opened.number} bot={opened.about} open={opened.isOpen} onClose={closeChart} onNav={onNav}>
          <DcaPopupChart bot={opened.about} height={300} />
        </BotChartDialog>
      )}
    </div>
  );
}
