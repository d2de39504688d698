/*
 * Shows the chosen pair with its spot price on a button, and mounts the picker for as long as that
 * button is open. The price comes from the tickers of `usedExchange` if one is given, else from
 * the pair that the caller passes. The picker hands back a bare symbol, which `select` turns into
 * a whole watchlist item before the caller gets it.
 */
import { ChevronDown } from 'lucide-react';
import { useState } from 'react';
import { CoinIcon } from '#blocks/marks/CoinIcon';
import { allTickersQuery } from '#core/data/market';
import { formatDecimals } from '#core/format/decimals';
import { exchangeDisplayName } from '#core/format/exchangeNames';
import { formatGridPrice } from '#core/format/gridTexts';
import type { PairView } from '#core/format/pairView';
import { useServiceQuery } from '#core/query/useServiceQuery';
import { useTranslate } from '#i18n/useTranslate';
import { MAIN_EXCHANGE } from '#records/exchanges';
import type { WatchlistItem } from '#records/watchlist';
import { Icon } from '#ui/Icon';
import { PairPicker } from './PairPicker';
import './pairDropdown.css';

interface PairDropdownProps {
  readonly pair: PairView;
  /** Pairs that the caller knows already. */
  readonly items: readonly WatchlistItem[];
  readonly onSelect: (item: WatchlistItem) => void;
  /** Name of the market, beside that of the pair. */
  readonly marketLabel?: string;
  /** Exchange whose markets are listed and whose price is shown. */
  readonly usedExchange?: string;
}

function spotText(price: number): string {
  // Zero stands for an unknown price here, so it gives a dash instead of "$0".
  if (price <= 0) return 'spot: —';
  // A price of 64000 goes to `formatDecimals`, one of 0.52 to `formatGridPrice`. Exactly 10 still
  // counts as large.
  return `spot: $${price >= 10 ? formatDecimals(price) : formatGridPrice(price)}`;
}

/** The chosen pair with its price; a press opens the picker. */
export function PairDropdown(props: PairDropdownProps) {
  const { pair, items, onSelect, marketLabel, usedExchange } = props;
  const t = useTranslate();
  const [open, setOpen] = useState(false);
  // Called without `usedExchange` too, since a hook can't be skipped. The price then doesn't
  // depend on the answer.
  const { data: tickers, isPlaceholderData } = useServiceQuery(allTickersQuery(usedExchange));
  // Placeholder data may hold the prices of another exchange.
  const own = isPlaceholderData ? undefined : tickers?.tickers?.[pair.sym];
  // With an exchange given, a missing ticker becomes 0 and so a dash. `pair.price` isn't shown in
  // its place, as nothing here tells which exchange it is from.
  const price = usedExchange ? (own?.last_price ?? 0) : pair.price;

  function select(symbol: string): void {
    // The caller's own item wins, because it has the real exchange, position and figures. For a
    // symbol that isn't in `items`, one is built with position 0 and null figures, so `onSelect`
    // must not take those for saved values.
    const known = items.find((item) => item.symbol === symbol);
    const unknown = { exchange: usedExchange ?? '', position: 0, created_at: '' };
    onSelect(known ?? { symbol, ...unknown, current_price: null, change_24h_pct: null });
  }

  return (
    <div className="pair-pick-wrap">
      <button
        type="button"
        className="pair-pick pair-pick-trigger"
        aria-haspopup="listbox"
        aria-expanded={open}
        title={t('pairDropdown.pickTitle')}
        onClick={() => setOpen(!open)}
      >
        <CoinIcon
          symbol={pair.base}
          alt=""
          className="l"
          style={{ background: `linear-gradient(135deg, ${pair.c1}, ${pair.c2})` }}
        />
        <span className="words">
          <span className="ell">
            <b>{pair.base}</b>/USDT <small>· {marketLabel ?? exchangeDisplayName(MAIN_EXCHANGE)}</small>
          </span>
          <span className="n sm mu">{spotText(price)}</span>
        </span>
        <Icon of={ChevronDown} size="s" />
      </button>
      {/* Mounted for each opening, so that it always starts with the popular pairs. */}
      {open && (
        <PairPicker
          open
          onClose={() => setOpen(false)}
          onSelect={select}
          activeSymbol={pair.sym}
          exchange={usedExchange}
        />
      )}
    </div>
  );
}
