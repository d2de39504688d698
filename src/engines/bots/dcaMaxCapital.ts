import { dcaLadderOf, type Laddered } from './dcaLadderOf';

/** Worked out once for each record, since lists and sums of hundreds of bots ask again and again. Records never change. */
const known = new WeakMap<Laddered, number>();

/** The most margin that a DCA bot can bind. */
export function dcaMaxCapital(bot: Laddered): number {
  const capital = known.get(bot) ?? dcaLadderOf(bot, 'affordable')?.rows.at(-1)?.cum ?? (bot.amountPerBuy || 0);
  known.set(bot, capital);
  return capital;
}
