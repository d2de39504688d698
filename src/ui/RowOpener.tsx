import type { ComponentProps, ReactNode } from 'react';

interface RowOpenerProps extends Omit<ComponentProps<'button'>, 'type' | 'className'> {
  /** Buttons and links beside the name. */
  readonly beside?: ReactNode;
}

/**
 * First cell of a row that can be pressed as a whole. It names the row and holds the button for keyboards and screen
 * readers.
 */
export function RowOpener({ beside, ...button }: RowOpenerProps) {
  return (
    <th scope="row">
      <span className="row">
        <button {...button} type="button" className="opener" />
        {beside}
      </span>
    </th>
  );
}
