/*
 * Estimates where a DCA bot's drawdown limit would close its position and how far the price is
 * from there. A live bot without holdings gets a short line that the limit is armed; with
 * holdings, the trigger is worked out from the best known price, the limit and the leverage. The
 * daily limit is added if it is on.
 */
import { Shield } from 'lucide-react';
import { isPositive } from '#base/isPositive';
import { forDirection } from '#core/data/bots/forDirection';
import { botPrice } from '#core/format/botPrice';
import { formatDecimals } from '#core/format/decimals';
import { formatUsd } from '#core/format/usd';
import { brakeOffFlags } from '#engines/bots/brakeOffFlags';
import { isLiveBotStatus } from '#engines/bots/committedCapital';
import { dcaHoldingsQty } from '#engines/bots/dcaHoldingsQty';
import { dealLeverage } from '#engines/bots/dealLeverage';
import { useTranslate } from '#i18n/useTranslate';
import { Icon } from '#ui/Icon';
import type { DcaPage } from './BotPage';
import { dailyLimitText } from './configRows';

/**
 * Approximate price at which the drawdown limit closes a DCA bot's position. Other circuit breakers only stop further
 * buys.
 */
export function ProtectionNote({ page }: { readonly page: DcaPage }) {
  const t = useTranslate();
  const { bot, result } = page;
  const { maxDdPct, avgEntry, direction } = bot;
  const { ddOff, dailyOff } = brakeOffFlags(bot);
  const isFlat = dcaHoldingsQty(bot) <= 0;
  // Nothing is shown unless the drawdown limit is on and its action is `close`. A flat bot that is
  // no longer live has no position to protect either.
  if (ddOff || bot.maxDdAction !== 'close' || (isFlat && !isLiveBotStatus(bot.status))) return null;
  if (isFlat) {
    return (
      <p className="protection mu">
        <Icon of={Shield} size="s" /> {t('botDetail.protect.dca.armed', { pct: maxDdPct })}
      </p>
    );
  }
  const isShort = direction === 'short';
  // Either price can be missing. With neither, `best` is infinite, which is why the trigger is
  // drawn only if this list has entries.
  const known = [result.price, avgEntry].filter(isPositive);
  const best = isShort ? Math.min(...known) : Math.max(...known);
  // Leverage shrinks the price move that uses up the limit. Long, price 110, entry 100, limit 20%,
  // leverage 2: `best` is 110, `move` 0.1, `trigger` 99 and `room` 10%.
  const move = maxDdPct / dealLeverage(bot) / 100;
  const trigger = best * (isShort ? 1 + move : 1 - move);
  // The sign is turned for shorts, so that room is positive as long as the trigger hasn't been
  // reached.
  const room = result.price === null ? null : ((result.price - trigger) * (isShort ? -1 : 1) * 100) / result.price;
  return (
    <div className="protection">
      <p className="mu">
        <Icon of={Shield} size="s" /> <b>{t('botDetail.protect.dca.title')}</b> —{' '}
        {t(forDirection('botDetail.protect.dca.body', bot), { pct: maxDdPct })}
      </p>
      {known.length > 0 && (
        <span>
          {t('botDetail.protect.dca.triggerLabel')}{' '}
          <b className="n">
            {isShort ? '≤' : '≥'} {trigger < 1 ? botPrice(trigger) : formatUsd(trigger)}
          </b>{' '}
          <small>{t('botDetail.protect.dca.estConservative')}</small>
        </span>
      )}
      {room !== null && (
        <span>
          {t('botDetail.protect.dca.distanceLabel')}{' '}
          <b className={room > 5 ? 'n up' : 'n wn'}>{formatDecimals(room, 1)}%</b>
        </span>
      )}
      {!dailyOff && (
        <span>
          {t('botDetail.protect.dca.dailyLossLabel')} <b className="n">{dailyLimitText(bot).replace(/^Daily /, '')}</b>{' '}
          <small>{t('botDetail.protect.dca.dailyLossNote')}</small>
        </span>
      )}
    </div>
  );
}
