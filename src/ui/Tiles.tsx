import { Children, type ReactNode, startTransition, useEffect, useRef, useState } from 'react';
import { afterPainting } from '#base/afterPainting';
import { useInSight } from './useInSight';
import './tiles.css';

interface TilesProps {
  /** Names the list for screen readers. */
  readonly label: string;
  /** Width in px that a tile needs. As many as fit stand side by side, on a phone usually one. */
  readonly minWidth?: number;
  /** `PressableTile`s, or anything else. In a list of hundreds, a tile is rendered when it first comes into view. */
  readonly children: ReactNode;
}

/** Up to this number, all tiles are rendered at once. */
const FEW = 30;
/** Estimated height in px of a tile in a long list. */
const HEIGHT = 228;

/** Number of tiles that fill this share of the window. */
const filling = (share: number, minWidth: number) =>
  Math.max(1, Math.floor(window.innerWidth / minWidth)) * Math.ceil((share * window.innerHeight) / HEIGHT);

/** Tiles that fill the width, separated by hairlines. */
export function Tiles({ label, minWidth = 420, children }: TilesProps) {
  const count = Children.count(children);
  // In a long list, the upper tiles are painted first and the others right after them.
  const [isPainted, setPainted] = useState(false);
  useEffect(() => afterPainting(() => startTransition(() => setPainted(true))), []);
  const first = count > FEW ? filling(isPainted ? 1 : 0.5, minWidth) : count;
  return (
    <ul
      className="plate tiles"
      aria-label={label}
      style={{ gridTemplateColumns: `repeat(auto-fill, minmax(min(100%, ${minWidth}px), 1fr))` }}
    >
      {Children.map(children, (tile, index) =>
        index < first || isPainted ? <Place isFirst={index < first}>{tile}</Place> : null,
      )}
    </ul>
  );
}

interface PlaceProps {
  readonly isFirst: boolean;
  readonly children: ReactNode;
}

/** Empty until its tile first comes into view. Out of view again, the tile stays but is not updated. */
function Place({ isFirst, children }: PlaceProps) {
  const place = useRef<HTMLLIElement>(null);
  const isSeen = useInSight(place) || isFirst;
  const [drawn, setDrawn] = useState(isFirst ? children : null);
  if (isSeen && drawn !== children) setDrawn(children);
  return <li ref={place}>{drawn}</li>;
}
