import { ChevronRight } from 'lucide-react';
import { Children, type ReactNode, useId } from 'react';
import { flushSync } from 'react-dom';
import { classes } from './classes';
import { Icon } from './Icon';
import { opensWhole } from './opensWhole';
import { RowOpener } from './RowOpener';
import './pressableRow.css';

interface ExpandableRowProps {
  /** First cell. It names the row, and keyboards and screen readers press it, so it must not contain controls. */
  readonly head: ReactNode;
  /** Buttons and links beside the name. */
  readonly beside?: ReactNode;
  readonly isOpen: boolean;
  /** Called with the requested state. The screen decides whether one row or several can be open. */
  readonly onToggle: (isOpen: boolean) => void;
  /** Shown below the open row, across all columns. Null where a sheet shows the details instead. */
  readonly detail: ReactNode;
  /** The other cells, one element each. Buttons and links in them keep their own press. */
  readonly children?: ReactNode;
}

/**
 * Presses a row, then scrolls it and its details into view. A row above that closes may have moved it away, and its
 * details may begin below the window.
 */
function pressInSight(row: Element, press: () => void): void {
  flushSync(press);
  const detail = row.nextElementSibling;
  if (!detail?.classList.contains('row-detail')) return;
  for (const part of [detail, row]) part.scrollIntoView({ block: 'nearest' });
}

/** A row of a `Table` that shows its details when it is pressed anywhere. */
export function ExpandableRow({ head, beside, isOpen, onToggle, detail, children }: ExpandableRowProps) {
  const id = useId();
  const isShown = isOpen && detail !== null;
  return (
    <>
      <tr
        className={classes('pressable-row', isOpen && 'on')}
        onClick={(event) => opensWhole(event) && pressInSight(event.currentTarget, () => onToggle(!isOpen))}
      >
        <RowOpener beside={beside} aria-expanded={isOpen} aria-controls={isShown ? id : undefined}>
          <Icon of={ChevronRight} size="s" className="turn" />
          {head}
        </RowOpener>
        {children}
      </tr>
      {isShown && (
        <tr id={id} className="row-detail">
          <td colSpan={Children.toArray(children).length + 1}>
            <div>{detail}</div>
          </td>
        </tr>
      )}
    </>
  );
}
