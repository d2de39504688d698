import type { Account } from '#service/world/exchange/createAccount';
import type { Wallet } from '#service/world/exchange/OpenPosition';

/**
 * Balance of a wallet without the profit of its bots. Decisions are based on it, because the start of the bots depends
 * on the present date, and trades that came from orders have to be the same at every start.
 */
export function tradedBalance({ book, bots }: Account, wallet: Wallet): number {
  const earned = [...bots.all(), ...bots.gone()].reduce(
    (sum, bot) => sum + (bot.wallet === wallet ? bot.earned : 0),
    0,
  );
  return book.balanceOf(wallet).toNumber() - earned;
}
