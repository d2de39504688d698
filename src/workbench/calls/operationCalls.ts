import type { OperationKey } from '#records/operations';
import { accountCalls } from './accountCalls';
import { botCalls } from './botCalls';
import { journalCalls } from './journalCalls';
import { marketCalls } from './marketCalls';
import { noticeCalls } from './noticeCalls';
import type { OperationCall } from './OperationCall';
import { tradingCalls } from './tradingCalls';

/** Every operation of the service, ready to call. The compiler reports missing ones. */
export const operationCalls: { readonly [Key in OperationKey]: OperationCall } = {
  ...accountCalls,
  ...botCalls,
  ...journalCalls,
  ...marketCalls,
  ...noticeCalls,
  ...tradingCalls,
};
