import { dcaLadderOf, type Laddered } from './dcaLadderOf';

/** The most margin that a DCA bot can bind. */
export const dcaMaxCapital = (bot: Laddered): number =>
  dcaLadderOf(bot, 'affordable')?.rows.at(-1)?.cum ?? (bot.amountPerBuy || 0);
