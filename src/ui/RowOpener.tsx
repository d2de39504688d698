import type { ComponentProps, ReactNode } from 'react';

interface RowOpenerProps extends Omit<ComponentProps<'button'>, 'type' | 'className'> {
  /** Buttons and links beside the name. */
  readonly beside?: ReactNode;
}

/** The first cell of a row that is pressed as a whole: it names the row, and is what keyboards and screen readers press. */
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
