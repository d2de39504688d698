import { refuse } from '#service/http';
import type { Bot } from './Bot';

export const unknownBot = () =>
  refuse(404, 'BOT_NOT_FOUND', { id: 'Bot tidak ditemukan.', en: 'There is no such bot.' });

/** Refuses a bot of another kind as unknown, like a DCA bot in a request for a grid. */
export function botOfKind<Kind extends Bot['kind']>(bot: Bot, kind: Kind): Extract<Bot, { readonly kind: Kind }> {
  const isMeant = (known: Bot): known is Extract<Bot, { readonly kind: Kind }> => known.kind === kind;
  if (!isMeant(bot)) throw unknownBot();
  return bot;
}
