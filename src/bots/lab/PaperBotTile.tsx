/*
 * Draws one paper bot with the tile parts from the bot list and the deal view. `paperDealOf`
 * converts the record to the form that the status, the details, the body and `liveBotPnl` work on,
 * while the balance line at the bottom reads the record itself. Price, engine state and locks come
 * from the list through props, and `memo` skips a render by the parent if none of them has
 * changed.
 */
import { memo } from 'react';
import { MINUTE_MS } from '#base/durations';
import { numberOrNull } from '#base/numberOrNull';
import { DealBody } from '#bots/deal/DealBody';
import { paperDealOf } from '#bots/deal/DealBot';
import { DealDetail } from '#bots/deal/DealDetail';
import { DirectionTag } from '#bots/deal/DirectionTag';
import { BotStatus } from '#bots/list/BotStatus';
import { BotTile } from '#bots/list/BotTile';
import { formatDecimals } from '#core/format/decimals';
import { formatSignedUsd } from '#core/format/signedUsd';
import { formatUsd } from '#core/format/usd';
import { serviceNow } from '#core/http/serviceClock';
import { liveBotPnl } from '#engines/bots/liveBotPnl';
import { useTranslate } from '#i18n/useTranslate';
import type { PaperDcaBot } from '#records/dcaBots';
import { Button } from '#ui/Button';
import { Figure } from '#ui/Figure';
import { Tag } from '#ui/Tag';
import type { PaperAct } from './PaperBotList';

interface PaperBotTileProps {
  readonly bot: PaperDcaBot;
  readonly price: number | null;
  /** Whether the price is no longer current. */
  readonly isOld: boolean;
  /** Whether the service runs paper bots at the moment. */
  readonly isAwake: boolean;
  /**
   * Whether an action on this very bot is running.
   */
  readonly isBusy: boolean;
  /** Whether an action on any paper bot is running. */
  readonly mustWait: boolean;
  readonly act: (bot: PaperDcaBot, wanted: PaperAct) => void;
}

export const PaperBotTile = memo(function PaperBotTile(props: PaperBotTileProps) {
  const { bot, price, isOld, isAwake, isBusy, mustWait, act } = props;
  const t = useTranslate();
  // Rounded down to the full minute, so renders within one minute use the same time: 12:34:56
  // becomes 12:34:00. The deal and its profit get the same value and so agree with each other.
  const now = Math.floor(serviceNow() / MINUTE_MS) * MINUTE_MS;
  const deal = paperDealOf(bot, now);
  const { status } = deal;
  const realized = numberOrNull(bot.realized_pnl);
  // The line for funding is left out both for null and for 0.
  const funding = numberOrNull(bot.funding_paid);
  // `isBusy` disables the buttons of the bot being changed. On the other tiles `mustWait` only
  // drops the click, so their buttons keep their look but start nothing until the running action
  // has ended.
  const button = (wanted: PaperAct, text: string) => (
    <Button
      look={wanted === 'delete' ? 'quietDanger' : 'quiet'}
      about={bot.pair}
      disabled={isBusy}
      onClick={() => mustWait || act(bot, wanted)}
    >
      {t(text)}
    </Button>
  );
  // A deal with an empty status is shown as 'stopped', or as 'idle' while the engine is inactive.
  // Resuming is offered for each status other than 'running', so a stopped bot can be resumed too;
  // stopping is offered unless the bot is already 'stopped'. A realized result that is null keeps
  // the class 'up', since only a number below 0 gets 'dn'.
  return (
    <BotTile
      bot={bot}
      isOld={isOld}
      kind={bot.preset}
      tags={
        <>
          <DirectionTag of={bot.direction} />
          <Tag>{t('dcaPaper.simTag')}</Tag>
        </>
      }
      detail={<DealDetail bot={deal} />}
      status={<BotStatus status={status || (isAwake ? 'stopped' : 'idle')} isAsleep={!isAwake} />}
      actions={
        <>
          {status === 'running' ? button('pause', 'dcaPaper.actionPause') : button('resume', 'dcaPaper.actionResume')}
          {status !== 'stopped' && button('stop', 'dcaPaper.actionStop')}
          {button('delete', 'ui.delete')}
        </>
      }
    >
      <DealBody bot={deal} price={price} unrealized={liveBotPnl(deal, price, now).unrealized} isIdle={!isAwake} />
      <p className="paper-balance">
        <span>
          {t('dcaPaper.startEquity')} <Figure text={formatUsd(bot.start_equity, 0)} />
        </span>
        <span>
          {t('dcaPaper.realized')}{' '}
          <Figure className={realized !== null && realized < 0 ? 'dn' : 'up'} text={formatSignedUsd(realized)} />
        </span>
        {funding !== null && funding !== 0 && (
          <span>
            {t('dcaPaper.funding')} <Figure text={`$${formatDecimals(funding, 4)}`} />
          </span>
        )}
      </p>
    </BotTile>
  );
});
