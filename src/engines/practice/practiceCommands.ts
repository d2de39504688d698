import type { Candle } from '#records/market';
import type { PracticeAccount, PracticeOrder, PracticeResult } from './practiceAccount';
import {
  acceptPracticeOrder,
  cancelPracticeOrder,
  movePracticeOrder,
  type PracticeOrderRequest,
  setPracticeOrderSlTp,
} from './practiceOrders';
import { closePracticePosition, partialClosePractice, setPositionSlTp } from './practicePosition';
import { processPracticeBars } from './processPracticeBar';

type Exits = Pick<PracticeOrder, 'sl' | 'tp'>;

/** An action of the user at a bar, with everything needed to repeat it. `harga` is the price at that moment. */
export type PracticeCommand = { readonly bar: number } & (
  | ({ readonly jenis: 'order'; readonly harga: number } & Omit<PracticeOrderRequest, 'hargaSekarang'>)
  | { readonly jenis: 'batal'; readonly orderId: string }
  | ({ readonly jenis: 'sltpOrder'; readonly orderId: string } & Readonly<Exits>)
  /** Here `harga` is the order's new price. */
  | { readonly jenis: 'geserOrder'; readonly orderId: string; readonly harga: number; readonly hargaSekarang: number }
  | { readonly jenis: 'tutup'; readonly harga: number }
  | { readonly jenis: 'tutupSebagian'; readonly porsi: number; readonly harga: number }
  | ({ readonly jenis: 'sltp'; readonly harga: number } & Readonly<Exits>)
);

export function applyPracticeCommand(account: PracticeAccount, command: PracticeCommand): PracticeResult {
  switch (command.jenis) {
    case 'order':
      return acceptPracticeOrder(account, { ...command, hargaSekarang: command.harga });
    case 'batal':
      return cancelPracticeOrder(account, command.orderId);
    case 'sltpOrder':
      return setPracticeOrderSlTp(account, command.orderId, command.sl, command.tp);
    case 'geserOrder':
      return movePracticeOrder(account, command.orderId, command.harga, command.hargaSekarang);
    case 'tutup':
      return closePracticePosition(account, command.harga, command.bar);
    case 'tutupSebagian':
      return partialClosePractice(account, command.porsi, command.harga, command.bar);
    case 'sltp':
      return setPositionSlTp(account, command.sl, command.tp, command.harga);
  }
}

/**
 * Rebuilds the account as of the bar `target`, from one that has seen the bars up to `bar`. A command is applied after
 * its own bar was played, because the user had seen that bar.
 */
export function rebuildPracticeAccount(
  { akun, bar }: { readonly akun: PracticeAccount; readonly bar: number },
  commands: readonly PracticeCommand[],
  candles: readonly Candle[],
  target: number,
): PracticeAccount {
  const account = structuredClone(akun);
  let played = bar;
  for (const command of commands) {
    processPracticeBars(account, candles, played, command.bar);
    played = command.bar;
    applyPracticeCommand(account, command);
  }
  processPracticeBars(account, candles, played, target);
  return account;
}
