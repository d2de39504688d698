import type { ComponentProps, ReactNode } from 'react';
import { classes } from './classes';
import { opensWhole } from './opensWhole';
import { RowOpener } from './RowOpener';
import './pressableRow.css';

interface PressableRowProps extends Omit<ComponentProps<'tr'>, 'onClick' | 'title'> {
  /** The first cell: it names the row and is what keyboards and screen readers press. No controls in here. */
  readonly head: ReactNode;
  /** Buttons beside the name, like a star. */
  readonly beside?: ReactNode;
  /** What a press does, as tooltip of the name: "Open the chart of BTCUSDT". */
  readonly title?: string;
  /** The row that is shown elsewhere on the screen just now. */
  readonly current?: boolean;
  readonly onOpen: () => void;
  /** The other cells. Buttons and links in them keep their own press. */
  readonly children?: ReactNode;
}

/** A row of a `Table` that opens something wherever it is pressed. */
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
