/*
 * Fills a BotTile with the status, texts and buttons of a live bot. It changes nothing itself: the
 * buttons report the wanted act or call the handlers given, and the bot's status decides which of
 * them are offered. Props that it does not use go on to BotTile unchanged.
 */
import { Trash2 } from 'lucide-react';
import type { ReactNode } from 'react';
import type { Act } from '#core/data/bots/botActs';
import type { Bot } from '#engines/bots/Bot';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { IconButton } from '#ui/IconButton';
import { BotStatus } from './BotStatus';
import { BotTile, type BotTileProps } from './BotTile';
import { OtherAccount } from './OtherAccount';

interface LiveBotTileProps extends Pick<BotTileProps, 'isOld' | 'tags' | 'detail' | 'foot' | 'children'> {
  readonly bot: Bot;
  /**
   * A text key, as useBotAccounts returns it; OtherAccount translates it. Null shows no warning.
   */
  readonly otherAccount: string | null;
  /** Replaces the chip for the bot's status. */
  readonly status?: ReactNode;
  /**
   * Marks the activate, pause or resume button as busy and disables deleting. Chart, details and
   * `ownAction` are not affected by it.
   */
  readonly isBusy: boolean;
  /**
   * Called directly on a press, also for "delete". The tile asks for no confirmation, so that is
   * up to the caller.
   */
  readonly act: (wanted: Act) => void;
  /**
   * Serves both a press on the tile and the details button.
   */
  readonly onOpen: () => void;
  readonly onChart: () => void;
  /** A button that only this kind of bot has. */
  readonly ownAction: ReactNode;
}

/** Tile of a bot that trades on an exchange. */
export function LiveBotTile(props: LiveBotTileProps) {
  // `content` holds what is left for BotTile. A prop added to the Pick above gets there without
  // further changes, unless it is taken out here.
  const { bot, otherAccount, status, isBusy, act, onOpen, onChart, ownAction, ...content } = props;
  const t = useTranslate();
  const { kind, pair } = bot;
  // Picks between resuming and pausing. For a status like "stopped" the button still reads as
  // pause but is disabled.
  const isPaused = bot.status === 'paused';
  return (
    <BotTile
      bot={bot}
      kind={bot.preset}
      status={
        <>
          {otherAccount && <OtherAccount name={otherAccount} />}
          {status || <BotStatus status={bot.status} />}
        </>
      }
      opens={{ label: t(kind === 'grid' ? 'gridList.openBot' : 'dcaList.row.open', { pair }), onOpen }}
      actions={
        <>
          <Button look="quiet" about={pair} title={t('gridList.viewChartFor', { pair })} onClick={onChart}>
            {t('gridList.chartBtn')}
          </Button>
          <Button look="quiet" about={pair} onClick={onOpen}>
            {t('gridList.detailBtn')}
          </Button>
          {ownAction}
          {bot.status === 'pending_activation' ? (
            <Button about={pair} title={t('gridList.activateTitle')} busy={isBusy} onClick={() => act('activate')}>
              {t('gridList.activateBtn')}
            </Button>
          ) : (
            <Button
              look="quiet"
              about={pair}
              busy={isBusy}
              disabled={bot.status !== 'running' && !isPaused}
              onClick={() => act(isPaused ? 'resume' : 'pause')}
            >
              {t(isPaused ? 'gridList.resumeBtn' : 'gridList.pauseBtn')}
            </Button>
          )}
          <IconButton
            icon={Trash2}
            label={t(kind === 'grid' ? 'gridList.deleteAria' : 'dcaList.row.deleteAria', { pair })}
            tooltip={t('gridList.deleteTitle')}
            disabled={isBusy}
            onClick={() => act('delete')}
          />
        </>
      }
      {...content}
    />
  );
}
