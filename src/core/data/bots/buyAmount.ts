import { formatUsdInFull } from '#core/format/usd';
import { largestBuy } from '#engines/bots/largestBuy';
import { translate } from '#i18n/catalogue';

/** Margin of a DCA bot's next buy: "up to $105", since exchanges only fill whole steps of quantity. */
export const buyAmount = (bot: Parameters<typeof largestBuy>[0]): string =>
  translate('dcaList.confirm.upTo', { amount: formatUsdInFull(largestBuy(bot)) });
