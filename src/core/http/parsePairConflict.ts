import { type JsonObject, textOf } from '#base/jsonText';
import type { AccountMode } from '#records/units';

/** Details of a refusal because a bot, or the user by hand, already trades the pair. */
export interface PairConflict {
  readonly pair: string;
  readonly exchange: string;
  /** The bot or the user that wants the pair now. Those in `conflictWith` already trade it. */
  readonly entering: string;
  readonly conflictWith: readonly string[];
  readonly accountMode: AccountMode;
  /** Set if both could trade the pair once bots have an account of their own. */
  readonly variant: 'switch_split' | null;
}

const isText = (value: unknown) => typeof value === 'string';

/** Reads the details of a refusal with `PAIR_ALREADY_ACTIVE`. */
export function parsePairConflict(details: JsonObject): PairConflict {
  const { pair, exchange, entering, conflict_with: others, account_mode: mode, variant } = details;
  return {
    pair: textOf(pair),
    exchange: textOf(exchange),
    entering: textOf(entering),
    conflictWith: Array.isArray(others) ? others.filter(isText) : [],
    accountMode: mode === 'split' ? 'split' : 'shared',
    variant: variant === 'switch_split' ? variant : null,
  };
}
