/*
 * Takes the text for a pair and tells the user what it was understood as. Both components draw the
 * same `choice` from `usePairChoice`: the field changes its text, and the hint explains the result
 * or offers buttons that call `pick`.
 */
import { useLastKnown } from '#base/useLastKnown';
import { formatPrice } from '#core/format/prices';
import { useDebouncedValue } from '#core/query/useDebouncedValue';
import { useTranslate } from '#i18n/useTranslate';
import { Button } from '#ui/Button';
import { Field } from '#ui/Field';
import type { usePairChoice } from './usePairChoice';

/**
 * Limits the buttons, not the count in the text: with 12 matches, the text says 12 and 8 buttons
 * follow.
 */
const MOST_SHOWN = 8;
const TYPING_MS = 500;

interface PairFieldProps {
  readonly choice: ReturnType<typeof usePairChoice>;
  readonly disabled: boolean;
}

/** Field for a pair. A coin's name is enough. */
export function PairField({ choice, disabled }: PairFieldProps) {
  const t = useTranslate();
  return (
    <Field
      label={t('createAlert.pairLabel')}
      placeholder={t('createAlert.pairPlaceholder')}
      autoComplete="off"
      spellCheck={false}
      value={choice.query}
      onChange={({ target }) => choice.type(target.value)}
      disabled={disabled}
    />
  );
}

/**
 * Says which pair the typed text stands for. Texts of more than one line wait until the user stops typing and the
 * pairs are loaded, so that the fields below don't jump.
 */
export function PairHint({ choice, disabled }: PairFieldProps) {
  const t = useTranslate();
  // True from a key press until the text has stayed the same for `TYPING_MS`.
  const isTyping = useDebouncedValue(choice.query, TYPING_MS) !== choice.query;
  // Null makes the previous hint stay on screen. A found pair is let through at once, as its hint
  // takes a single line.
  const shown = useLastKnown((isTyping || choice.isLoading) && !choice.found ? null : choice);
  // The space keeps the line's height, so the fields below don't move when the first hint appears.
  if (!shown?.query.trim()) return <p className="hint">&nbsp;</p>;
  const { exchange, candidates, found, price, pick, isWatched, hasCatalog, pair } = shown;
  if (!hasCatalog) return <p className="hint">{t('createAlert.pairCatalogUnavailable', { ex: exchange })}</p>;
  if (found) {
    return (
      <p className="hint">
        <b>{found}</b> · {exchange} · {t(isWatched ? 'createAlert.pairInWatchlist' : 'createAlert.pairNotInWatchlist')}
        {price !== null && ` · ${t('createAlert.priceNow', { price: formatPrice(price) })}`}
      </p>
    );
  }
  // Not an error: the typed text is still used as the pair.
  if (candidates.length === 0) {
    return (
      <p className="hint">
        {t('createAlert.pairNotFound', { ex: exchange })} {t('createAlert.pairSentAsTyped', { sym: pair })}
      </p>
    );
  }
  return (
    <div className="hint pair-candidates">
      <p>{t('createAlert.pairPickOne', { n: candidates.length })}</p>
      {candidates.slice(0, MOST_SHOWN).map((symbol) => (
        <Button key={symbol} size="sm" disabled={disabled} onClick={() => pick(symbol)}>
          {symbol}
        </Button>
      ))}
    </div>
  );
}
