import type { ExchangeCredential } from '#records/exchangeKeys';
import type { AccountMode, KeySlot } from '#records/units';

interface SlotTexts {
  readonly label: string;
  readonly tagline: string;
  /** Commands and bots that trade with the key. */
  readonly uses: readonly string[];
}

const SHARED: SlotTexts = {
  label: 'connectKey.slotSharedLabel',
  tagline: 'connectKey.taglineShared',
  uses: ['AUTO', '/trade', '/signal', '/zona', 'grid', 'dca'],
};
const BOT: SlotTexts = {
  label: 'connectKey.slotBotLabel',
  tagline: 'connectKey.taglineBot',
  uses: ['AUTO', 'grid', 'dca'],
};
const MAIN: SlotTexts = {
  label: 'connectKey.slotMainLabel',
  tagline: 'connectKey.taglineMain',
  uses: ['/trade', '/signal', '/zona'],
};

/** Texts for a key's slot. On an exchange with a single key, that key does everything. */
export function slotTexts(slot: KeySlot, mode: AccountMode): SlotTexts {
  if (mode === 'shared') return SHARED;
  return slot === 'bot' ? BOT : MAIN;
}

type Key = Pick<ExchangeCredential, 'exchange' | 'slot_type' | 'account_mode'>;

const isAccountMode = (mode: unknown): mode is AccountMode => mode === 'shared' || mode === 'split';

/**
 * Whether an exchange has one key (`shared`) or two (`split`). Taken from its keys, else from the profile, else from
 * the slots in use.
 */
export function accountModeOf(exchange: string, keys: readonly Key[], ofProfile: unknown): AccountMode {
  const own = keys.find((key) => key.exchange === exchange)?.account_mode;
  if (isAccountMode(own)) return own;
  if (isAccountMode(ofProfile)) return ofProfile;
  const has = (slot: KeySlot) => keys.some(({ slot_type }) => slot_type === slot);
  return has('single_or_manual') && has('bot') ? 'split' : 'shared';
}
