/*
 * Shows the pairs of the watchlist as chips that can be chosen, and reports the choice as ticks.
 * Each change covers all the pairs shown, with true for a chosen one and null for the rest.
 */
import type { Ticks } from '#core/data/notificationChoices';
import { watchlistQuery } from '#core/data/watchlist';
import { pairName } from '#core/format/pairName';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { ToggleChips } from '#ui/ToggleChips';

interface WatchedPairsProps {
  readonly label: string;
  readonly disabled: boolean;
  readonly ticks: Ticks;
  readonly onChange: (ticks: Ticks) => void;
}

/**
 * Choice among the pairs of the watchlist. Chosen pairs that have left the watchlist are not shown, and stay chosen.
 */
export function WatchedPairs({ label, disabled, ticks, onChange }: WatchedPairsProps) {
  const t = useTranslate();
  const { data: watchlist } = useServiceQuery(watchlistQuery());
  // Symbols can repeat in the watchlist, but chips need distinct values. Without data the Set is
  // simply empty.
  const pairs = [...new Set(watchlist?.items?.map(({ symbol }) => symbol))];
  const text = `${label}. ${t('notifSettings.wlDailyPairsHint')}`;
  // Covers both an empty watchlist and one that hasn't loaded: the label and hint remain, without
  // chips.
  if (pairs.length === 0) return <span className="hint">{text}</span>;
  return (
    <ToggleChips
      showsLabel
      label={text}
      disabled={disabled}
      chips={pairs.map((pair) => ({ value: pair, label: pairName(pair).base, title: pair }))}
      values={pairs.filter((pair) => ticks[pair])}
      onChange={(wanted) => onChange(Object.fromEntries(pairs.map((pair) => [pair, wanted.includes(pair) || null])))}
    />
  );
}
