import { dcaLadderOf, type Laddered } from './dcaLadderOf';

/** Cached for each record, because lists and sums of hundreds of bots need it again and again. Records never change. */
const known = new WeakMap<Laddered, number>();

/** Largest margin that a DCA bot's ladder can use. */
export function dcaMaxCapital(bot: Laddered): number {
  const capital = known.get(bot) ?? dcaLadderOf(bot, 'affordable')?.rows.at(-1)?.cum ?? (bot.amountPerBuy || 0);
  known.set(bot, capital);
  return capital;
}
