import { type CSSProperties, useState } from 'react';
import { coinGradient } from '#core/format/coinGradient';
import { coinIconSlug, coinInitial } from '#core/format/coinIcon';
import { classes } from '#ui/classes';
import './marks.css';

interface CoinIconProps {
  /** A coin or a pair. */
  readonly symbol: string | null | undefined;
  /** `s` makes it smaller than usual, `l` larger. */
  readonly className?: string;
  readonly style?: CSSProperties;
  /** Empty if the coin's name stands beside it. */
  readonly alt?: string;
}

/** Coins without an icon, so that a scrolling list doesn't request it for each row. */
const missingIcons = new Set<string>();

export function CoinIcon({ symbol, className, style, alt }: CoinIconProps) {
  const slug = coinIconSlug(symbol);
  const [missing, setMissing] = useState<string | null>(null);
  const initial = coinInitial(symbol);

  if (slug === '' || slug === missing || missingIcons.has(slug)) {
    const { c1, c2 } = coinGradient(symbol ?? '');
    return (
      <span
        className={classes('coin initial', className)}
        style={{ background: `linear-gradient(135deg, ${c1}, ${c2})`, ...style }}
        aria-hidden={alt === '' || undefined}
      >
        {initial}
      </span>
    );
  }
  return (
    <img
      className={classes('coin', className)}
      style={{ ...style, background: 'transparent', objectFit: 'contain' }}
      src={`/coin-icons/${encodeURIComponent(slug)}.png`}
      alt={alt ?? initial}
      width={32}
      height={32}
      loading="lazy"
      decoding="async"
      onError={() => {
        setMissing(slug);
        if (navigator.onLine) missingIcons.add(slug);
      }}
    />
  );
}
