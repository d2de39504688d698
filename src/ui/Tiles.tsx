import { Children, type ReactNode } from 'react';
import './tiles.css';

interface TilesProps {
  /** Names the list for screen readers. */
  readonly label: string;
  /** Px that a tile needs. As many as fit stand side by side, and on a phone mostly one. */
  readonly minWidth?: number;
  /** The tiles: a `PressableTile` each, or anything else. */
  readonly children: ReactNode;
}

/** Tiles that fill the width, parted by hairlines. */
export function Tiles({ label, minWidth = 420, children }: TilesProps) {
  return (
    <ul
      className="plate tiles"
      aria-label={label}
      style={{ gridTemplateColumns: `repeat(auto-fill, minmax(min(100%, ${minWidth}px), 1fr))` }}
    >
      {Children.map(children, (tile) => (
        <li>{tile}</li>
      ))}
    </ul>
  );
}
