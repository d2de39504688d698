/*
 * Shows who the bot is, how it is doing and what can be done with it. Status, kind and direction
 * decide which badges and buttons appear; the buttons report to the parent through callbacks. For
 * grid bots, the event log is also searched for the reason of a pause and for failing orders. A
 * separate line names the account the bot trades on, which needs the user's exchange keys and
 * profile as well as the bot.
 */
import { ArrowLeft, ChartLine, Pause, Play, ScrollText, Settings2, ShoppingCart, Square } from 'lucide-react';
import { CoinIcon } from '#blocks/marks/CoinIcon';
import { openPair } from '#blocks/screens/openPair';
import type { NavigateTab } from '#blocks/screens/TabScreenProps';
import { BotStatus } from '#bots/list/BotStatus';
import { OtherAccount } from '#bots/list/OtherAccount';
import { useBotAccounts } from '#bots/list/useBotAccounts';
import { buyAmount } from '#core/data/bots/buyAmount';
import type { BotAct } from '#core/data/bots/changeBotMutation';
import { forDirection } from '#core/data/bots/forDirection';
import { credentialsQuery } from '#core/data/exchangeKeys';
import { profileQuery } from '#core/data/profile';
import { pairName } from '#core/format/pairName';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { accountModeAt } from '#engines/bots/accountSlot';
import type { Bot } from '#engines/bots/Bot';
import { botFailure } from '#engines/bots/botFailure';
import { dcaScheduleLabel, isPeriod } from '#engines/bots/dcaScheduleLabel';
import { useTranslate } from '#i18n/useTranslate';
import type { BotEvent } from '#records/bots';
import { Button } from '#ui/Button';
import { IconButton } from '#ui/IconButton';
import { Note } from '#ui/Note';
import { Tag } from '#ui/Tag';
import { pauseReason } from './pauseReason';

interface BotHeadProps {
  readonly bot: Bot;
  readonly events: readonly BotEvent[];
  readonly isBusy: boolean;
  readonly act: (wanted: BotAct['act']) => void;
  readonly onBack: () => void;
  readonly onEdit: () => void;
  readonly onLogs: () => void;
  readonly onNav: NavigateTab;
}

/** Name, status and actions of a bot. */
export function BotHead(props: BotHeadProps) {
  const { bot, events, isBusy, act, onBack, onEdit, onLogs, onNav } = props;
  const t = useTranslate();
  const { pair, status } = bot;
  const name = pairName(pair);
  const isGrid = bot.kind === 'grid';
  // Paused and stopped bots are treated alike: both can be resumed or closed. A terminated bot is
  // neither resting nor running, so it gets no pause, resume or stop button.
  const isResting = status === 'paused' || status === 'stopped';
  // Looked up just while the bot rests, so an old pause in the log isn't shown on a bot that runs
  // again.
  const reason = isGrid && isResting ? pauseReason(events) : null;
  // Unlike the pause reason, this doesn't depend on the status.
  const failure = isGrid ? botFailure(events) : null;
  // Stays null without a failure, which hides the tag. Lack of margin has its own wording; other
  // failures share a general one.
  const failed =
    failure &&
    t('botDetail.health.gridFailing', {
      reason: t(failure === 'margin' ? 'botDetail.health.failMargin' : 'botDetail.health.failGeneric'),
    });
  // Chart, edit and logs stay usable while `isBusy`, since they don't send an action; the buttons
  // that call `act` are disabled. Buying by hand is offered just for a running DCA bot with a
  // manual schedule. The last button sends `stop-close` in each case, but its text speaks of
  // selling for a long DCA bot, because a short position isn't closed by a sale.
  return (
    <header className="bot-head">
      <IconButton
        icon={ArrowLeft}
        label={t('botDetail.header.back', { kind: isGrid ? 'Grid' : 'DCA' })}
        onClick={onBack}
      />
      <CoinIcon symbol={pair} alt="" className="xl" />
      <div className="who">
        <h1>
          {name.base}
          <span className="mu">{name.quote}</span>
        </h1>
        <div className="states">
          <span className="mu">{bot.preset}</span>
          <BotStatus status={status} />
          {bot.direction === 'short' && (
            <span title={t('botDetail.directionShortTip')}>
              <Tag tone="bear" outlined>
                {t('botDetail.directionShortBadge')}
              </Tag>
            </span>
          )}
          {bot.kind === 'dca' && bot.cycleMode && (
            <span title={t('botDetail.cycleModeTip')}>
              <Tag>{t('botDetail.cycleModeBadge')}</Tag>
            </span>
          )}
          {reason && <Tag tone="warn">⚠ {reason}</Tag>}
          {failed && <Tag tone="warn">⚠ {failed}</Tag>}
        </div>
        <BotAccount bot={bot} />
        <p className="n mu sm">
          <span className="id" title={bot.id}>
            {bot.id}
          </span>{' '}
          · {bot.runtime} · {rhythm()}
        </p>
      </div>
      <div className="acts">
        <Button
          look="quiet"
          icon={ChartLine}
          title={t('botDetail.header.openChart', { pair })}
          onClick={() => openPair({ symbol: pair }, onNav)}
        >
          {t('botDetail.header.chart')}
        </Button>
        <Button look="quiet" icon={Settings2} title={t('botDetail.header.editBot')} onClick={onEdit}>
          {t('ui.edit')}
        </Button>
        <Button look="quiet" icon={ScrollText} title={t('botDetail.header.systemLogs')} onClick={onLogs}>
          {t('botDetail.header.logs')}
        </Button>
        {bot.kind === 'dca' && bot.scheduleMode === 'manual' && status === 'running' && (
          <Button
            look="primary"
            icon={ShoppingCart}
            title={t(forDirection('botDetail.header.buyNowTitle', bot), { amount: buyAmount(bot) })}
            disabled={isBusy}
            onClick={() => act('buy')}
          >
            {t(forDirection('botDetail.header.buyNow', bot))}
          </Button>
        )}
        {status === 'running' && (
          <Button icon={Pause} title={t('botDetail.header.pauseTitle')} disabled={isBusy} onClick={() => act('pause')}>
            {t('botDetail.header.pause')}
          </Button>
        )}
        {isResting && (
          <Button
            look="primary"
            icon={Play}
            title={t('botDetail.header.resumeTitle')}
            disabled={isBusy}
            onClick={() => act('resume')}
          >
            {t('botDetail.header.resume')}
          </Button>
        )}
        {(status === 'running' || isResting) && (
          <Button
            look="danger"
            icon={Square}
            title={t(isGrid ? 'botDetail.header.stopCloseTitle' : 'botDetail.header.stopSellTitle')}
            disabled={isBusy}
            onClick={() => act('stop-close')}
          >
            {t(isGrid || bot.direction === 'short' ? 'botDetail.header.stopClose' : 'botDetail.header.stopSell')}
          </Button>
        )}
      </div>
    </header>
  );

  // A function declaration is hoisted, so the JSX above can call it although it stands after the
  // `return`. It tests `bot.kind` itself because the type narrowing of the component's body
  // doesn't reach into it.
  function rhythm(): string {
    if (bot.kind === 'dca') {
      // The label is either a period, which reads well after "every", or a phrase that stands on
      // its own.
      const label = dcaScheduleLabel(bot);
      return isPeriod(label) ? `every ${label}` : label;
    }
    const { restingCount: resting, gridCount, trailingDownLevels } = bot;
    // Levels above the range have no orders until the price reaches them.
    const total = Math.max(resting ?? 0, gridCount + (trailingDownLevels ?? 0));
    // With 10 grids, 2 trailing levels and 8 resting orders this counts 8 of 12. With 13 resting
    // the total rises to 13, so the first number can't exceed the second. Null means unknown and
    // hides the count, while 0 is shown.
    const orders = resting === null ? '' : ` · ${t('botDetail.grid.restingCount', { resting, total })}`;
    return `${gridCount} grids${orders}`;
  }
}

/** Account that the bot trades on, with a warning if new bots use the other one. */
function BotAccount({ bot }: Pick<BotHeadProps, 'bot'>) {
  const t = useTranslate();
  // The hook returns a function, which is then called with this bot. A result is the text key of
  // the bot's account and means that it differs from the one for new bots.
  const other = useBotAccounts()(bot);
  // An empty list stands in until the keys have loaded.
  const keys = useServiceQuery(credentialsQuery()).data?.items ?? [];
  // The profile query is a hook inside an argument. It must stay above the early return below, so
  // that the hooks run in the same order on each render.
  const mode = accountModeAt(bot.exchange, keys, useServiceQuery(profileQuery()).data?.account_mode);
  // Until the mode is known, no line is shown rather than a guess.
  if (!mode) return null;
  // Names the account that new bots would use now, not necessarily this bot's.
  const current = t(mode === 'split' ? 'botMode.split' : 'botMode.shared');
  if (other) {
    return (
      <Note tone="warn" end={<OtherAccount name={other} />}>
        {t('botMode.pinnedBanner', { account: t(other), current })}
      </Note>
    );
  }
  // A bot without an `accountSlot` isn't tied to an account yet, so the text names the current
  // mode instead.
  return (
    <p className="mu sm">
      {bot.accountSlot
        ? t('botMode.runsOn', { account: t(bot.accountSlot === 'bot' ? 'botMode.split' : 'botMode.shared') })
        : t('botMode.notPinnedYet', { current })}
    </p>
  );
}
