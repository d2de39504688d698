import type { ComponentProps, ReactNode } from 'react';
import { classes } from './classes';
import { opensWhole } from './opensWhole';
import './pressableTile.css';

interface PressableTileProps extends Omit<ComponentProps<'div'>, 'onClick' | 'title'> {
  /** Says what a press does, for keyboards and screen readers: "Open the grid bot of BTCUSDT". */
  readonly label: string;
  /** Marks the tile that is open elsewhere on the screen. */
  readonly current?: boolean;
  /** Whether a tile with details shows them. Leave it out for other tiles. */
  readonly expanded?: boolean;
  readonly onOpen: () => void;
  /** Buttons and links in here keep their own press, and texts their tooltips. */
  readonly children: ReactNode;
}

/** A tile or list row that opens something when it is pressed anywhere. */
export function PressableTile({ label, current, expanded, onOpen, className, children, ...rest }: PressableTileProps) {
  return (
    // biome-ignore lint/a11y/useKeyWithClickEvents: the keyboard presses the button that covers the tile
    // biome-ignore lint/a11y/noStaticElementInteractions: what is pressed here is that button
    <div
      {...rest}
      className={classes('pressable-tile', current && 'on', className)}
      onClick={(event) => opensWhole(event) && onOpen()}
    >
      <button
        type="button"
        className="opener"
        aria-label={label}
        aria-current={current || undefined}
        aria-expanded={expanded}
      />
      {children}
    </div>
  );
}
