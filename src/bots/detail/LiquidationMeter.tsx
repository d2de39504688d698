import { isPositive } from '#base/isPositive';
import { forDirection } from '#core/data/bots/forDirection';
import { botPrice } from '#core/format/botPrice';
import { formatDecimals } from '#core/format/decimals';
import { formatUsd } from '#core/format/usd';
import { dcaLiquidation } from '#engines/bots/dcaLiquidation';
import { dealLeverage } from '#engines/bots/dealLeverage';
import { gridLiquidation } from '#engines/bots/gridLiquidation';
import { translate } from '#i18n/catalogue';
import { useTranslate } from '#i18n/useTranslate';
import type { DcaPage, GridPage } from './BotPage';
import { RiskRow } from './RiskRow';

/** Distance to the liquidation price, in percent, from which the meter is empty. */
const SAFE = 40;

/** Whether the bot has a position with a liquidation price to show. Of grids only long ones have. */
function isAtRisk({ bot }: GridPage | DcaPage): boolean {
  if (bot.kind === 'grid') return bot.direction === 'long' && (bot.leverage ?? 1) > 1 && isPositive(bot.avgEntryUsd);
  return (bot.direction === 'short' || dealLeverage(bot) > 1) && isPositive(bot.avgEntry);
}

/** Liquidation price, and in words how early it comes. Null if it can't be worked out. */
function liquidationOf(page: GridPage | DcaPage): { readonly price: number; readonly when: string } | null {
  const { bot, mmr } = page;
  if (bot.kind === 'grid') {
    const found = gridLiquidation(bot, mmr);
    if (!found) return null;
    const levels = { k: found.fillsBeforeLiq, n: found.totalLevels };
    return {
      price: found.liqPrice,
      when: found.liqBeforeAllFills ? translate('botDetail.risk.liqPartialLevels', levels) : '',
    };
  }
  const found = dcaLiquidation(bot, mmr);
  if (!found) return null;
  const { walk } = found;
  const order = walk?.liqBeforeAllFills ? walk.aoFilled + walk.fillsBeforeLiq + 1 : null;
  return { price: found.liq, when: order === null ? '' : translate('botDetail.risk.liqBeforeAvg', { k: order }) };
}

/** Distance between the current price and the bot's liquidation price. */
export function LiquidationMeter({ page }: { readonly page: GridPage | DcaPage }) {
  const t = useTranslate();
  const { bot, result } = page;
  if (!isAtRisk(page)) return null;
  const found = liquidationOf(page);
  const isShort = bot.kind === 'dca' && bot.direction === 'short';
  const room =
    result.price === null || !found ? null : (((found.price - result.price) * (isShort ? 1 : -1)) / result.price) * 100;
  const away =
    room !== null &&
    t(forDirection('botDetail.risk.liqDistance', { direction: isShort ? 'short' : 'long' }), {
      dist: formatDecimals(room, 1),
    });
  return (
    <RiskRow
      label={t('botDetail.risk.liquidation')}
      help={t('botDetail.risk.liqTip')}
      used={room === null ? 0 : Math.min(100, Math.max(0, (1 - room / SAFE) * 100))}
      text={
        found
          ? [`≈ ${found.price >= 1 ? formatUsd(found.price) : botPrice(found.price)}`, away, found.when]
              .filter(Boolean)
              .join(' · ')
          : '—'
      }
    />
  );
}
