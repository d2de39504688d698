/*
 * Takes the invested amount divided by leverage as a deal's margin, or buys times amount if it is
 * null, with NaN counted as 0, and sums bots.
 */
import type { DcaBot } from './DcaBot';
import { dealLeverage } from './dealLeverage';

type Invested = Pick<DcaBot, 'investedUsd' | 'buysCount' | 'amountPerBuy' | 'leverageActive' | 'leverage'>;

/** Margin of a bot's open deal. */
export const dcaCapitalInUse = (bot: Invested): number =>
  bot.investedUsd === null ? bot.buysCount * bot.amountPerBuy || 0 : Math.max(0, bot.investedUsd) / dealLeverage(bot);

export const totalDcaCapitalInUse = (bots: readonly Invested[]): number =>
  bots.reduce((sum, bot) => sum + dcaCapitalInUse(bot), 0);
