import type { Account } from '#service/world/exchange/createAccount';
import type { Wallet } from '#service/world/exchange/OpenPosition';

/**
 * What a wallet would hold without its bots. Decisions go by that: the bots began some weeks before now, whenever that
 * is, and all that came of orders is to be the same on every start.
 */
export function tradedBalance({ book, bots }: Account, wallet: Wallet): number {
  const earned = [...bots.all(), ...bots.gone()].reduce(
    (sum, bot) => sum + (bot.wallet === wallet ? bot.earned : 0),
    0,
  );
  return book.balanceOf(wallet).toNumber() - earned;
}
