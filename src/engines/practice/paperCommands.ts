import type { Candle } from '#records/market';
import type { PaperAccount, PaperOrder, PaperResult } from './paperAccount';
import {
  cancelPaperOrder,
  movePaperOrder,
  type PaperOrderRequest,
  placePaperOrder,
  setPaperOrderSlTp,
} from './paperOrders';
import { closePaperPosition, partialClosePaper, setPositionSlTp } from './paperPosition';
import { processPaperBars } from './processPaperBar';

type Exits = Pick<PaperOrder, 'sl' | 'tp'>;

/** An action of the user at a bar, with everything needed to repeat it. `harga` is the price at that moment. */
export type PaperCommand = { readonly bar: number } & (
  | ({ readonly jenis: 'order'; readonly harga: number } & Omit<PaperOrderRequest, 'hargaSekarang'>)
  | { readonly jenis: 'batal'; readonly orderId: string }
  | ({ readonly jenis: 'sltpOrder'; readonly orderId: string } & Readonly<Exits>)
  /** Here `harga` is the order's new price. */
  | { readonly jenis: 'geserOrder'; readonly orderId: string; readonly harga: number; readonly hargaSekarang: number }
  | { readonly jenis: 'tutup'; readonly harga: number }
  | { readonly jenis: 'tutupSebagian'; readonly porsi: number; readonly harga: number }
  | ({ readonly jenis: 'sltp'; readonly harga: number } & Readonly<Exits>)
);

export function applyPaperCommand(account: PaperAccount, command: PaperCommand): PaperResult {
  switch (command.jenis) {
    case 'order':
      return placePaperOrder(account, { ...command, hargaSekarang: command.harga });
    case 'batal':
      return cancelPaperOrder(account, command.orderId);
    case 'sltpOrder':
      return setPaperOrderSlTp(account, command.orderId, command.sl, command.tp);
    case 'geserOrder':
      return movePaperOrder(account, command.orderId, command.harga, command.hargaSekarang);
    case 'tutup':
      return closePaperPosition(account, command.harga, command.bar);
    case 'tutupSebagian':
      return partialClosePaper(account, command.porsi, command.harga, command.bar);
    case 'sltp':
      return setPositionSlTp(account, command.sl, command.tp, command.harga);
  }
}

/**
 * Rebuilds the account as of the bar `target`, from one that has seen the bars up to `bar`. A command is applied after
 * its own bar was played, because the user had seen that bar.
 */
export function rebuildPaperAccount(
  { akun, bar }: { readonly akun: PaperAccount; readonly bar: number },
  commands: readonly PaperCommand[],
  candles: readonly Candle[],
  target: number,
): PaperAccount {
  const account = structuredClone(akun);
  let played = bar;
  for (const command of commands) {
    processPaperBars(account, candles, played, command.bar);
    played = command.bar;
    applyPaperCommand(account, command);
  }
  processPaperBars(account, candles, played, target);
  return account;
}
