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

/** An action of the user at a bar, with everything needed to repeat it. `marketPrice` is the price at that moment. */
export type PracticeCommand = { readonly bar: number } & (
  | ({ readonly kind: 'order' } & PracticeOrderRequest)
  | { readonly kind: 'cancel'; readonly orderId: string }
  | ({ readonly kind: 'sltpOrder'; readonly orderId: string } & Readonly<Exits>)
  | { readonly kind: 'moveOrder'; readonly orderId: string; readonly price: number; readonly marketPrice: number }
  | { readonly kind: 'close'; readonly marketPrice: number }
  | { readonly kind: 'closePart'; readonly portion: number; readonly marketPrice: number }
  | ({ readonly kind: 'sltp'; readonly marketPrice: number } & Readonly<Exits>)
);

export function applyPracticeCommand(account: PracticeAccount, command: PracticeCommand): PracticeResult {
  switch (command.kind) {
    case 'order':
      return acceptPracticeOrder(account, command);
    case 'cancel':
      return cancelPracticeOrder(account, command.orderId);
    case 'sltpOrder':
      return setPracticeOrderSlTp(account, command.orderId, command.sl, command.tp);
    case 'moveOrder':
      return movePracticeOrder(account, command.orderId, command.price, command.marketPrice);
    case 'close':
      return closePracticePosition(account, command.marketPrice, command.bar);
    case 'closePart':
      return partialClosePractice(account, command.portion, command.marketPrice, command.bar);
    case 'sltp':
      return setPositionSlTp(account, command.sl, command.tp, command.marketPrice);
  }
}

/**
 * Rebuilds the account as of the bar `target`, from one that has seen the bars up to `bar`. A command is applied after
 * its own bar was played, because the user had seen that bar.
 */
export function rebuildPracticeAccount(
  start: { readonly account: PracticeAccount; readonly bar: number },
  commands: readonly PracticeCommand[],
  candles: readonly Candle[],
  target: number,
): PracticeAccount {
  const account = structuredClone(start.account);
  let played = start.bar;
  for (const command of commands) {
    processPracticeBars(account, candles, played, command.bar);
    played = command.bar;
    applyPracticeCommand(account, command);
  }
  processPracticeBars(account, candles, played, target);
  return account;
}
