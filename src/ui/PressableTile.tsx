import type { ComponentProps, ReactNode } from 'react';
import { classes } from './classes';
import { opensWhole } from './opensWhole';
import './pressableTile.css';

interface PressableTileProps extends Omit<ComponentProps<'div'>, 'onClick' | 'title'> {
  /** What a press does, for keyboards and screen readers: "Open the grid bot of BTCUSDT". */
  readonly label: string;
  /** The tile that is shown elsewhere on the screen just now. */
  readonly current?: boolean;
  /** For one that shows more about itself: whether it does. */
  readonly expanded?: boolean;
  readonly onOpen: () => void;
  /** Buttons and links in here keep their own press, and texts their tooltips. */
  readonly children: ReactNode;
}

/** A tile, or the row of a list, that opens something wherever it is pressed. */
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
