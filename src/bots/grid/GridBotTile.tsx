/*
 * Draws one grid bot as a tile, with its price range on a ruler and a row of figures, inside the
 * frame that `LiveBotTile` provides. All values are derived from the bot and its result, and the
 * tile holds no state. `Detail` fills the line of particulars, and `Fact` draws each figure.
 * Callbacks receive the bot as an argument, so the list can hand the same functions to every tile.
 */
import { memo, useMemo } from 'react';
import { LiveBotTile } from '#bots/list/LiveBotTile';
import { usedTone } from '#bots/list/usedTone';
import type { Act } from '#core/data/bots/botActs';
import type { BotResult } from '#core/data/bots/useBotResults';
import { botPrice } from '#core/format/botPrice';
import { formatDecimals } from '#core/format/decimals';
import { exchangeDisplayName } from '#core/format/exchangeNames';
import { formatSignedUsd } from '#core/format/signedUsd';
import { formatUsd } from '#core/format/usd';
import { brakeOffFlags } from '#engines/bots/brakeOffFlags';
import type { GridBot } from '#engines/bots/GridBot';
import { generateGridLevels } from '#engines/bots/generateGridLevels';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Dot } from '#ui/Dot';
import { Figure } from '#ui/Figure';
import { Ruler } from '#ui/Ruler';
import { StatusChip } from '#ui/StatusChip';

interface GridBotTileProps {
  readonly bot: GridBot;
  /**
   * `price` and `unrealized` may be null. Without a price there is no ruler, and an unknown
   * unrealized result is shown as zero.
   */
  readonly result: BotResult;
  readonly otherAccount: string | null;
  /**
   * Whether the running action is on this very bot.
   */
  readonly isBusy: boolean;
  /** Whether an action on any bot of the list is running. */
  readonly mustWait: boolean;
  readonly act: (bot: GridBot, wanted: Act) => void;
  readonly onOpen: (bot: GridBot) => void;
  readonly onClone: (bot: GridBot) => void;
  readonly onChart: (bot: GridBot) => void;
}

/**
 * `memo` compares the props by identity, so callbacks or a `result` made anew on each render of
 * the list would cancel its effect.
 */
export const GridBotTile = memo(function GridBotTile(props: GridBotTileProps) {
  // While `mustWait` holds, an action asked for here is dropped, not queued. Opening, cloning and
  // the chart don't depend on it.
  const { bot, result, otherAccount, isBusy, mustWait, act, onOpen, onClone, onChart } = props;
  const t = useTranslate();
  const { pair, lowRange, highRange, gridCount, gridSpacingMode, status } = bot;
  // A running bot that still waits for its entry price. It gets a status chip, and its detail line
  // names the price if that is known.
  const isArmed = status === 'running' && bot.entryArmed;
  // Result as a percentage of the capital: 25 on 500 gives 5. Without capital it is 0, which
  // avoids a division by zero.
  const percent = result.capital > 0 ? (result.total / result.capital) * 100 : 0;
  // Width of the range as a percentage of its lower end. A range from 90 to 110 gives 22.2, and
  // half of that is shown as ±11.1%. A lower end of zero gives 0.
  const width = lowRange > 0 ? ((highRange - lowRange) / lowRange) * 100 : 0;
  // Depends on the shape of the grid alone, so a new price doesn't compute the levels again.
  const levels = useMemo(
    () => generateGridLevels(lowRange, highRange, gridCount, gridSpacingMode),
    [lowRange, highRange, gridCount, gridSpacingMode],
  );
  // False while the price is unknown. A price exactly on either end still counts as inside.
  const isOutside = result.price !== null && (result.price < lowRange || result.price > highRange);

  return (
    <LiveBotTile
      bot={bot}
      isOld={result.isOld}
      otherAccount={otherAccount}
      detail={<Detail bot={bot} isArmed={isArmed} />}
      status={isArmed && <StatusChip tone="warn">{t('gridList.waitingTrigger')}</StatusChip>}
      isBusy={isBusy}
      act={(wanted) => mustWait || act(bot, wanted)}
      onOpen={() => onOpen(bot)}
      onChart={() => onChart(bot)}
      ownAction={
        <Button look="quiet" about={pair} title={t('gridList.cloneTitle')} onClick={() => onClone(bot)}>
          {t('gridList.cloneBtn')}
        </Button>
      }
      foot={status === 'running' && bot.activeAge && `${t('gridList.card.activeFor')} ${bot.activeAge}`}
    >
      <div className="grid-range" title={isOutside ? t('gridList.row.priceOutside') : undefined}>
        {result.price !== null && highRange > lowRange && (
          <Ruler
            text={t('gridList.row.priceInRange', {
              price: botPrice(result.price),
              low: botPrice(lowRange),
              high: botPrice(highRange),
            })}
            low={lowRange}
            high={highRange}
            now={result.price}
            nowText={botPrice(result.price)}
            levels={levels}
          />
        )}
        <p className="n">
          <span>{botPrice(lowRange)}</span>
          <span>
            ±{formatDecimals(width / 2, 1)}%{isOutside && <span className="wn"> · {t('gridList.row.outside')}</span>}
          </span>
          <span>{botPrice(highRange)}</span>
        </p>
      </div>
      <div className="facts">
        <Fact label="capital" text={formatUsd(bot.capital, 0)} />
        <Fact label="realized" text={formatSignedUsd(result.realized)} result={result.realized} />
        <Fact label="unrealized" text={formatSignedUsd(result.unrealized ?? 0)} result={result.unrealized ?? 0} />
        <Fact
          label="netPct"
          title={t('gridList.netPctTooltip')}
          text={`${percent >= 0 ? '+' : ''}${formatDecimals(percent)}%`}
          result={percent}
        />
        <Fact label="trades" text={String(bot.trades)} />
      </div>
    </LiveBotTile>
  );
});

interface FactProps {
  /**
   * Last part of the text key under `gridList.card`. The value 'netPct' also selects a class of
   * its own, so renaming it changes the look too.
   */
  readonly label: string;
  readonly text: string;
  readonly title?: string;
  /**
   * The number behind `text`, handed to `Figure` with it. Capital and trades leave it out, as they
   * are neither gain nor loss.
   */
  readonly result?: number;
}

function Fact({ label, text, title, result }: FactProps) {
  const t = useTranslate();
  return (
    <div className={label === 'netPct' ? 'stat net' : 'stat'} title={title}>
      <span className="lab">{t(`gridList.card.${label}`)}</span>
      <span className="v">
        <Figure text={text} result={result} />
      </span>
    </div>
  );
}

/**
 * Short and neutral bots are marked by a word in front, while other directions get none. The DD
 * part needs a known `ddPct` and a brake that isn't off. Its dot is toned by the used share of the
 * limit: 6 of 12 gives 50.
 */
function Detail({ bot, isArmed }: { readonly bot: GridBot; readonly isArmed: boolean }) {
  const t = useTranslate();
  const { direction, runtime, exchange, gridCount, ddPct, maxDdPct, entryTriggerPrice } = bot;
  return (
    <>
      {direction === 'short' && <span className="dn">{t('gridList.directionShort')} · </span>}
      {direction === 'neutral' && <span className="br">{t('gridList.directionNeutral')} · </span>}
      {runtime} · {exchangeDisplayName(exchange)} · {gridCount} grids
      {ddPct !== null && !brakeOffFlags(bot).ddOff && (
        <span title={t('gridList.riskDdTip', { dd: formatDecimals(ddPct, 1), max: maxDdPct })}>
          {' · '}
          <Dot tone={usedTone((ddPct / maxDdPct) * 100)} /> DD {formatDecimals(ddPct, 1)}%
        </span>
      )}
      {isArmed && entryTriggerPrice !== null && (
        <span className="wn">
          {' · '}
          {t('gridList.waitingPrice', { price: botPrice(entryTriggerPrice) })}
        </span>
      )}
    </>
  );
}
