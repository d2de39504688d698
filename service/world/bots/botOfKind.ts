import { refuse } from '#service/http';
import type { Bot } from './Bot';

export const unknownBot = () =>
  refuse(404, 'BOT_NOT_FOUND', { id: 'Bot tidak ditemukan.', en: 'There is no such bot.' });

/** Whoever asks for a grid with the id of a DCA bot hears that there is none. */
export function botOfKind<Kind extends Bot['kind']>(bot: Bot, kind: Kind): Extract<Bot, { readonly kind: Kind }> {
  const isMeant = (known: Bot): known is Extract<Bot, { readonly kind: Kind }> => known.kind === kind;
  if (!isMeant(bot)) throw unknownBot();
  return bot;
}
