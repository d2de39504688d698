import { formatUsdInFull } from '#core/format/usd';
import { largestBuy } from '#engines/bots/largestBuy';
import { translate } from '#i18n/catalogue';

/** Margin of a DCA bot's next buy: "$100", or "up to $200" if it buys more at a good price. */
export function buyAmount(bot: Parameters<typeof largestBuy>[0]): string {
  const amount = formatUsdInFull(largestBuy(bot));
  return largestBuy(bot) > bot.amountPerBuy ? translate('dcaList.confirm.upTo', { amount }) : amount;
}
