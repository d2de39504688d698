import { Children, type ReactNode, startTransition, useEffect, useRef, useState } from 'react';
import { afterPainting } from '#base/afterPainting';
import { useInSight } from './useInSight';
import './tiles.css';

interface TilesProps {
  /** Names the list for screen readers. */
  readonly label: string;
  /** Px that a tile needs. As many as fit stand side by side, and on a phone mostly one. */
  readonly minWidth?: number;
  /** The tiles: a `PressableTile` each, or anything else. There may be hundreds: only those in sight are drawn. */
  readonly children: ReactNode;
}

/** Up to so many are simply drawn. */
const FEW = 30;
/** About as high as a tile of a long list is. */
const HEIGHT = 228;

/** How many fill a share of the window. */
const filling = (share: number, minWidth: number) =>
  Math.max(1, Math.floor(window.innerWidth / minWidth)) * Math.ceil((share * window.innerHeight) / HEIGHT);

/** Tiles that fill the width, parted by hairlines. */
export function Tiles({ label, minWidth = 420, children }: TilesProps) {
  const count = Children.count(children);
  // Of a long list the upper ones are painted at once, and the others right after them.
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

/** Empty until its tile comes into sight. Out of sight again, that stays as it was. */
function Place({ isFirst, children }: PlaceProps) {
  const place = useRef<HTMLLIElement>(null);
  const isSeen = useInSight(place) || isFirst;
  const [drawn, setDrawn] = useState(isFirst ? children : null);
  if (isSeen && drawn !== children) setDrawn(children);
  return <li ref={place}>{drawn}</li>;
}
