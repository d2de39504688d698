/*
 * Shows one DCA bot as a tile of the list, with its deal, its result and its actions. The bot is
 * turned into the common form that the deal components take, and the general bot tile supplies the
 * frame around it. What this tile adds is a button for buying at once, offered only while the bot
 * waits for its first buy.
 */
import { memo } from 'react';
import { DealBody } from '#bots/deal/DealBody';
import { dealOf } from '#bots/deal/DealBot';
import { DealDetail } from '#bots/deal/DealDetail';
import { DirectionTag } from '#bots/deal/DirectionTag';
import { LiveBotTile } from '#bots/list/LiveBotTile';
import type { BotAct } from '#core/data/bots/changeBotMutation';
import { forDirection } from '#core/data/bots/forDirection';
import type { BotResult } from '#core/data/bots/useBotResults';
import type { DcaBot } from '#engines/bots/DcaBot';
import { dcaHoldingsQty } from '#engines/bots/dcaHoldingsQty';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';

interface DcaBotTileProps {
  readonly bot: DcaBot;
  readonly result: BotResult;
  readonly otherAccount: string | null;
  /** Pairs whose bots hold the margin that this bot needs: "BNBUSDT,SOLUSDT". Empty if it can buy. */
  readonly blockedBy: string;
  readonly isBusy: boolean;
  /**
   * Takes the bot as an argument, so that the list can hand the same function to all tiles.
   */
  readonly act: (bot: DcaBot, wanted: BotAct['act']) => void;
  readonly onOpen: (bot: DcaBot) => void;
  readonly onChart: (bot: DcaBot) => void;
}

export const DcaBotTile = memo(function DcaBotTile(props: DcaBotTileProps) {
  const { bot, result, otherAccount, blockedBy, isBusy, act, onOpen, onChart } = props;
  const t = useTranslate();
  const deal = dealOf(bot);
  // "BNBUSDT,SOLUSDT" becomes two pairs. The check for an empty string is needed because splitting
  // one gives an array with one empty entry, not an empty array. For a bot of another account,
  // blocked margin is not reported.
  const blocked = blockedBy !== '' && !otherAccount ? blockedBy.split(',') : null;
  // The bot has to be running, hold nothing yet and have its margin available.
  const mayBuyNow = bot.status === 'running' && dcaHoldingsQty(bot) === 0 && !blocked;
  return (
    <LiveBotTile
      bot={bot}
      isOld={result.isOld}
      otherAccount={otherAccount}
      tags={<DirectionTag of={bot.direction} />}
      detail={
        <>
          {bot.runtime} · <DealDetail bot={deal} />
        </>
      }
      isBusy={isBusy}
      act={(wanted) => act(bot, wanted)}
      onOpen={() => onOpen(bot)}
      onChart={() => onChart(bot)}
      ownAction={
        mayBuyNow && (
          <Button
            look="quiet"
            about={bot.pair}
            title={t(forDirection('dcaList.row.buyNowTitle', bot))}
            disabled={isBusy}
            onClick={() => act(bot, 'buy')}
          >
            {t(forDirection('dcaList.row.buyNow', bot))}
          </Button>
        )
      }
    >
      <DealBody bot={deal} price={result.price} unrealized={result.unrealized} blockedBy={blocked} />
    </LiveBotTile>
  );
});
