import { useState } from 'react';
import './marks.css';

/** Extensions in the order in which they are tried. A logo can be added or replaced without changing the code. */
const LOGO_EXTENSIONS = ['svg', 'png', 'jpeg', 'jpg'] as const;

/** Index of the extension that was found for each logo, which saves the next one on the page the search. */
const logoExtensionCache = new Map<string, number>();

interface ExchangeLogoProps {
  /** Id of the exchange, as the service names it for icons. */
  readonly slug: string;
  /** Shown if there is no logo. */
  readonly emoji?: string;
}

function ExchangeLogoImage({ slug, emoji = '◎' }: ExchangeLogoProps) {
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

/** Logo for use beside the name of an exchange. Screen readers skip it. */
export function ExchangeLogo(props: ExchangeLogoProps) {
  return <ExchangeLogoImage key={props.slug} {...props} />;
}
