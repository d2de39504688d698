import { useState } from 'react';
import './marks.css';

/** A logo can be any of these, so that one is added or replaced without changing the code. */
const LOGO_EXTENSIONS = ['svg', 'png', 'jpeg', 'jpg'] as const;

/** The extension that was found for a logo, for all others on the page that show the same. */
const logoExtensionCache = new Map<string, number>();

export interface ExchangeLogoProps {
  /** The exchange, as the service names it for icons. */
  readonly slug: string;
  /** Stands where there is no logo. */
  readonly emoji?: string;
}

export function ExchangeLogoImage({ slug, emoji = '◎' }: ExchangeLogoProps) {
  const [index, setIndex] = useState(() => logoExtensionCache.get(slug) ?? 0);
  const extension = LOGO_EXTENSIONS[index];
  if (!extension) return <span className="exch-tile-emoji">{emoji}</span>;
  return (
    <img
      className="exch-logo-img"
      src={`/exchange-logos/${encodeURIComponent(slug)}.${extension}`}
      alt=""
      loading="lazy"
      onLoad={() => logoExtensionCache.set(slug, index)}
      onError={() => setIndex(index + 1)}
    />
  );
}
