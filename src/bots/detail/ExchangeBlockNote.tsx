/*
 * Turns the exchange's refusal of a bot's orders into a short tag text and a longer note. The kind
 * of the block selects a set of text keys, and the note prints just the parts which that set
 * contains. Kinds that aren't listed get a cautious general explanation, so a new kind still shows
 * something.
 */
import { useTranslate } from '#i18n/useTranslate';
import type { ExchangeBlock } from '#records/bots';
import { Note } from '#ui/Note';

/**
 * Fields hold the last part of a text key, not the text itself.
 */
interface Explained {
  readonly title: string;
  /**
   * This text can mention the leverage and the exchange, which are filled in by the note.
   */
  readonly body?: string;
  readonly cause: string;
  /** Introduces the exchange's own message, which is left out without it. */
  readonly quote?: string;
  readonly fix?: string;
}

/**
 * Used for any kind that neither the map nor the check for small orders recognizes.
 */
const UNCONFIRMED: Explained = {
  title: 'blockTitleUnconfirmed',
  body: 'blockBody',
  cause: 'blockCauseUnconfirmed',
  quote: 'blockDetailLabel',
  fix: 'blockFixUnconfirmed',
};
const KNOWN: ReadonlyMap<string, Explained> = new Map([
  ['pair_unavailable', { title: 'blockPairTitle', cause: 'blockPairCause', fix: 'blockPairFix' }],
  [
    'leverage_rejected',
    { title: 'blockTitle', body: 'blockBody', cause: 'blockCause', quote: 'blockQuote', fix: 'blockFix' },
  ],
]);
/**
 * Has no `fix`, so the note ends without advice on a solution.
 */
const TOO_SMALL: Explained = { title: 'blockMinTitle', cause: 'blockMinCause', quote: 'blockDetailLabel' };

/**
 * Compares the beginning alone, since the kind may go on after it. An exact lookup in the map
 * would miss such kinds.
 */
const isTooSmall = ({ kind }: ExchangeBlock) => kind.startsWith('so_below_min');

/** Text key of a few words about the block. */
export function blockWord(block: ExchangeBlock): string {
  // Tested first here and in the note, so that tag and note agree on the reason.
  if (isTooSmall(block)) return 'botDetail.chart.dca.orderTooSmall';
  return block.kind === 'pair_unavailable'
    ? 'botDetail.chart.dca.pairUnavailableChip'
    : 'botDetail.chart.dca.exchangeBlocked';
}

/** Explains why the exchange refuses a bot's orders, and how to solve that. */
export function ExchangeBlockNote({ block }: { readonly block: ExchangeBlock }) {
  const t = useTranslate();
  // Adds the common prefix, so the tables above can hold short keys.
  const say = (key: string) => t(`botDetail.chart.dca.${key}`);
  const { kind, leverage, exchange, msg, msg_pendamping: other, kind_pendamping } = block;
  // Small orders first, then an exact match, then the general text.
  const { title, body, cause, quote, fix } = isTooSmall(block) ? TOO_SMALL : (KNOWN.get(kind) ?? UNCONFIRMED);
  // The exchange's message needs both a `quote` label and a `msg`. The second message, `other`,
  // appears whatever the kind, and `kind_pendamping` picks its label. Missing values become "?"
  // for the leverage and "exchange" for the name, so the sentence stays readable.
  return (
    <Note tone="bad" role="status">
      <b>{say(title)}</b>
      {body && <p>{t(`botDetail.chart.dca.${body}`, { lev: leverage ?? '?', ex: exchange ?? 'exchange' })}</p>}
      <p>{say(cause)}</p>
      {quote && msg && (
        <p>
          {say(quote)} <q>{msg}</q>
        </p>
      )}
      {other && (
        <p>
          {say(kind_pendamping === 'leverage_rejected' ? 'blockAlsoLabel' : 'blockAlsoNeutralLabel')} <q>{other}</q>
        </p>
      )}
      {fix && <p>{say(fix)}</p>}
    </Note>
  );
}
