import { Dialog } from '@base-ui/react/dialog';
import type { ReactNode } from 'react';
import { CloseButton } from './CloseButton';
import { useDragDown } from './useDragDown';

interface SheetContentProps {
  readonly title: ReactNode;
  readonly onClose: () => void;
  readonly closeLabel?: string;
  readonly children: ReactNode;
}

/**
 * Head and rows of a sheet. Only the head can be pulled down, so that a thumb on a slider never closes a half-written
 * order.
 */
export function SheetContent({ title, onClose, closeLabel, children }: SheetContentProps) {
  const drag = useDragDown(onClose);
  return (
    <>
      <header {...drag}>
        <Dialog.Title>{title}</Dialog.Title>
        <CloseButton label={closeLabel} />
      </header>
      <div className="sheet-rows scroll">{children}</div>
    </>
  );
}
