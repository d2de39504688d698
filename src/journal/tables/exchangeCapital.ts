import { numberOrNull } from '#base/numberOrNull';
import type { CapitalRow, JournalSummary } from '#records/journal';

/** Accounts of one exchange, as far as they are known. */
export interface ExchangeCapital {
  /** Id of the exchange. */
  readonly exchange: string;
  /** Main account. */
  readonly manual?: CapitalRow;
  readonly bot?: CapitalRow;
  /** Balance of bots on an exchange, used while the capital of their account is not tracked. */
  readonly botBalance?: number;
}

export const hasBots = ({ bot, botBalance }: ExchangeCapital): boolean => bot !== undefined || botBalance !== undefined;

export const botEquity = ({ bot, botBalance }: ExchangeCapital): number | null =>
  numberOrNull(bot?.equity_now) ?? botBalance ?? null;

/** Accounts grouped by exchange, largest main capital first. */
export function exchangeCapital(
  rows: readonly CapitalRow[],
  botBalances: JournalSummary['trailing_bot_balances'] = {},
): readonly ExchangeCapital[] {
  const exchanges = new Map<string, ExchangeCapital>();
  const add = (id: string, tell: (known: ExchangeCapital) => Partial<ExchangeCapital>) => {
    const exchange = id.toLowerCase();
    const known = exchanges.get(exchange) ?? { exchange };
    exchanges.set(exchange, { ...known, ...tell(known) });
  };
  for (const row of rows) add(row.exchange, () => (row.slot === 'bot' ? { bot: row } : { manual: row }));
  // An exchange may have several keys, such as "bybit:grid".
  for (const [key, value] of Object.entries(botBalances)) {
    const balance = numberOrNull(value) ?? 0;
    if (balance > 0) add(key.split(':')[0] ?? key, ({ botBalance = 0 }) => ({ botBalance: botBalance + balance }));
  }
  const capitalOf = ({ manual }: ExchangeCapital) => numberOrNull(manual?.modal) ?? 0;
  return [...exchanges.values()].sort((one, other) => capitalOf(other) - capitalOf(one));
}
