import type { ComponentProps, ReactNode } from 'react';
import { classes } from './classes';
import { opensWhole } from './opensWhole';
import { RowOpener } from './RowOpener';
import './pressableRow.css';

interface PressableRowProps extends Omit<ComponentProps<'tr'>, 'onClick' | 'title'> {
  /** First cell. It names the row, and keyboards and screen readers press it, so it must not contain controls. */
  readonly head: ReactNode;
  /** Buttons beside the name, like a star. */
  readonly beside?: ReactNode;
  /** Tooltip of the name that says what a press does: "Open the chart of BTCUSDT". */
  readonly title?: string;
  /** Marks the row that is open elsewhere on the screen. */
  readonly current?: boolean;
  readonly onOpen: () => void;
  /** The other cells. Buttons and links in them keep their own press. */
  readonly children?: ReactNode;
}

/** A row of a `Table` that opens something when it is pressed anywhere. */
export function PressableRow(props: PressableRowProps) {
  const { head, beside, title, current, onOpen, className, children, ...rest } = props;
  return (
    <tr
      {...rest}
      className={classes('pressable-row', current && 'on', className)}
      aria-current={current || undefined}
      onClick={(event) => opensWhole(event) && onOpen()}
    >
      <RowOpener beside={beside} title={title}>
        {head}
      </RowOpener>
      {children}
    </tr>
  );
}
