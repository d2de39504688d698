/*
 * Puts together the page of a single bot: head, notes, key figures with a curve, and four tabs.
 * `useBotPage` turns the bot into page data, and the `kind` of that data picks the grid or the DCA
 * variant of each part. Actions from the head and the settings tab meet in one `act` function,
 * which starts the change and leaves the page on success. The open tab is held here because the
 * head's log button has to switch it too.
 */
import { useState } from 'react';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import type { BotAct } from '#core/data/bots/changeBotMutation';
import { useBusyBots } from '#core/data/bots/useBusyBots';
import { useServiceMutation } from '#core/query/useServiceMutation';
import type { Bot } from '#engines/bots/Bot';
import { useTranslate } from '#i18n/useTranslate';
import { AfterPainting } from '#ui/AfterPainting';
import { classes } from '#ui/classes';
import { Figure } from '#ui/Figure';
import { Note } from '#ui/Note';
import { Stat } from '#ui/Stat';
import { Tabs } from '#ui/Tabs';
import { BotConfig } from './BotConfig';
import { DcaEquity, GridEquity } from './BotEquity';
import { BotHead } from './BotHead';
import { DcaHistory, GridHistory } from './BotHistory';
import { BotLogs } from './BotLogs';
import { askAndChangeBotMutation } from './changeOpenedBot';
import { DcaOverview } from './DcaOverview';
import { dcaKpis } from './dcaKpis';
import { GridOverview } from './GridOverview';
import { gridKpis } from './gridKpis';
import type { Kpi } from './Kpi';
import { useBotPage } from './useBotPage';
import './botDetail.css';

export interface BotDetailProps {
  readonly bot: Bot;
  /**
   * Whether the bot was deleted, in another tab or by a request whose answer was lost. `bot` is then its last known
   * state.
   */
  readonly isGone: boolean;
  /**
   * Called by the back button and also after a successful action other than a buy.
   */
  readonly onBack: () => void;
  readonly onEdit: () => void;
  readonly onNav: NavigateTab;
}

/**
 * Must match the `value` of the tabs below; each one has its own branch in the tab panel.
 */
type Tab = 'overview' | 'history' | 'config' | 'logs';

/** Page of one bot. */
export default function BotDetail({ bot, isGone, onBack, onEdit, onNav }: BotDetailProps) {
  const t = useTranslate();
  const { page, hasFailed } = useBotPage(bot);
  const [tab, setTab] = useState<Tab>('overview');
  const { run } = useServiceMutation(askAndChangeBotMutation);
  // Looked up by bot id in the set of bots being changed, not read from the mutation above.
  const isChanging = useBusyBots().has(bot.id);
  // A deleted bot stays on screen in its last known state, but its actions have to be off.
  const isBusy = isChanging || isGone;
  const act = (wanted: BotAct['act']) => {
    // Every action but a buy leads back to the list, which shows the bot's new state.
    const leave = wanted === 'buy' ? undefined : { onSuccess: onBack };
    // Checking the kind narrows `bot` so that bot and action fit together in the type. Grid bots
    // have no buy, so a buy asked of one is dropped without a request.
    if (bot.kind === 'dca') run({ bot, act: wanted }, leave);
    else if (wanted !== 'buy') run({ bot, act: wanted }, leave);
  };
  // Count on the history tab. For a DCA bot, three buys and one exit make 4, in line with the
  // history table, which is built from both lists.
  const trades = page.kind === 'grid' ? page.trades.length : page.fills.length + page.exits.length;
  // The note about a deleted bot waits until no change is running, so it doesn't appear while a
  // deletion started here is still finishing. It also replaces the note about failed data, since a
  // bot that is gone explains the failure. `AfterPainting` wraps the tab content, and just the
  // chosen tab is mounted, so state inside a tab is lost on switching.
  return (
    <div className={classes('plate bot-page', page.result.isOld && 'old')}>
      <BotHead
        bot={bot}
        events={page.events}
        isBusy={isBusy}
        act={act}
        onBack={onBack}
        onEdit={onEdit}
        onLogs={() => setTab('logs')}
        onNav={onNav}
      />
      {isGone && !isChanging && (
        <Note tone="warn" role="status">
          {t('botDetail.isGone')}
        </Note>
      )}
      {hasFailed && !isGone && <Note tone="warn">{t('botDetail.dataFetchError')}</Note>}
      <div className="plate figures">
        <Kpis of={page.kind === 'grid' ? gridKpis(page) : dcaKpis(page)} />
        {page.kind === 'grid' ? <GridEquity trades={page.trades} /> : <DcaEquity bot={page.bot} fills={page.fills} />}
      </div>
      <section>
        <Tabs
          label={t('botDetail.tabsAria')}
          tabs={[
            { value: 'overview', label: t('botDetail.tab.overview') },
            {
              value: 'history',
              label: t(bot.kind === 'grid' ? 'botDetail.tab.trades' : 'botDetail.tab.history'),
              count: trades,
            },
            { value: 'config', label: t('botDetail.tab.configuration') },
            { value: 'logs', label: t('botDetail.tab.systemLogs') },
          ]}
          value={tab}
          onChange={setTab}
        >
          <AfterPainting>
            {tab === 'overview' && (page.kind === 'grid' ? <GridOverview page={page} /> : <DcaOverview page={page} />)}
            {tab === 'history' && (page.kind === 'grid' ? <GridHistory page={page} /> : <DcaHistory page={page} />)}
            {tab === 'config' && <BotConfig bot={bot} isBusy={isBusy} act={act} onEdit={onEdit} />}
            {tab === 'logs' && <BotLogs kind={bot.kind} events={page.events} />}
          </AfterPainting>
        </Tabs>
      </section>
    </div>
  );
}

/**
 * Works for both kinds because `gridKpis` and `dcaKpis` return the same shape. `id` completes the
 * label's text key, and `leads` makes a figure large.
 */
function Kpis({ of: kpis }: { readonly of: readonly Kpi[] }) {
  const t = useTranslate();
  return (
    <section className="kpis" aria-label={t('botDetail.kpisAria')}>
      {kpis.map(({ id, text, tone, title, tag, leads }) => (
        <div key={id} title={title}>
          <Stat label={t(`botDetail.kpi.${id}`)} size={leads ? 'l' : 'm'}>
            <Figure text={text} className={classes(tone)} /> {tag && <small className="mu">{tag}</small>}
          </Stat>
        </div>
      ))}
    </section>
  );
}
