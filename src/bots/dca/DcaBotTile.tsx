import { Trash2 } from 'lucide-react';
import { memo } from 'react';
import { DealBody } from '#bots/deal/DealBody';
import { dealOf } from '#bots/deal/DealBot';
import { DealDetail } from '#bots/deal/DealDetail';
import { DirectionTag } from '#bots/deal/DirectionTag';
import { BotStatus } from '#bots/list/BotStatus';
import { BotTile } from '#bots/list/BotTile';
import { OtherAccount } from '#bots/list/OtherAccount';
import type { BotAct } from '#core/data/bots/changeBotMutation';
import { forDirection } from '#core/data/bots/forDirection';
import type { BotResult } from '#core/data/bots/useBotResults';
import type { DcaBot } from '#engines/bots/DcaBot';
import { dcaHoldingsQty } from '#engines/bots/dcaHoldingsQty';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { IconButton } from '#ui/IconButton';

interface DcaBotTileProps {
  readonly bot: DcaBot;
  readonly result: BotResult;
  readonly otherAccount: string | null;
  /** Pairs whose bots hold the margin that this bot needs: "BNBUSDT,SOLUSDT". Empty if it can buy. */
  readonly blockedBy: string;
  readonly isBusy: boolean;
  readonly act: (bot: DcaBot, wanted: BotAct['act']) => void;
  readonly onOpen: (bot: DcaBot) => void;
  readonly onChart: (bot: DcaBot) => void;
}

export const DcaBotTile = memo(function DcaBotTile(props: DcaBotTileProps) {
  const { bot, result, otherAccount, blockedBy, isBusy, act, onOpen, onChart } = props;
  const t = useTranslate();
  const { pair, status } = bot;
  const deal = dealOf(bot);
  const blocked = blockedBy !== '' && !otherAccount ? blockedBy.split(',') : null;
  const mayBuyNow = status === 'running' && dcaHoldingsQty(bot) === 0 && !blocked;
  return (
    <BotTile
      bot={bot}
      isOld={result.isOld}
      kind={bot.preset}
      tags={<DirectionTag of={bot.direction} />}
      detail={
        <>
          {bot.runtime} · <DealDetail bot={deal} />
        </>
      }
      status={
        <>
          {otherAccount && <OtherAccount name={otherAccount} />}
          <BotStatus status={status} />
        </>
      }
      opens={{ label: t('dcaList.row.open', { pair }), onOpen: () => onOpen(bot) }}
      actions={
        <>
          <Button look="quiet" about={pair} title={t('dcaList.row.openChart', { pair })} onClick={() => onChart(bot)}>
            {t('dcaList.row.chart')}
          </Button>
          <Button look="quiet" about={pair} onClick={() => onOpen(bot)}>
            {t('dcaList.row.detail')}
          </Button>
          {mayBuyNow && (
            <Button
              look="quiet"
              about={pair}
              title={t(forDirection('dcaList.row.buyNowTitle', bot))}
              disabled={isBusy}
              onClick={() => act(bot, 'buy')}
            >
              {t(forDirection('dcaList.row.buyNow', bot))}
            </Button>
          )}
          {status === 'pending_activation' ? (
            <Button
              about={pair}
              title={t('dcaList.row.activateTitle')}
              busy={isBusy}
              onClick={() => act(bot, 'activate')}
            >
              {t('dcaList.row.activate')}
            </Button>
          ) : (
            <Button
              look="quiet"
              about={pair}
              busy={isBusy}
              disabled={status !== 'running' && status !== 'paused'}
              onClick={() => act(bot, status === 'paused' ? 'resume' : 'pause')}
            >
              {t(status === 'paused' ? 'dcaList.row.resume' : 'dcaList.row.pause')}
            </Button>
          )}
          <IconButton
            icon={Trash2}
            label={t('dcaList.row.deleteAria', { pair })}
            tooltip={t('dcaList.row.deleteTitle')}
            disabled={isBusy}
            onClick={() => act(bot, 'delete')}
          />
        </>
      }
    >
      <DealBody bot={deal} price={result.price} unrealized={result.unrealized} blockedBy={blocked} />
    </BotTile>
  );
});
