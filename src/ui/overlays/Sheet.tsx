/*
 * Combines the sheet form of `Modal` with `SheetContent`, for callers that hold the open state
 * themselves. Closing through either of them ends in `onClose`.
 */
import type { ReactNode } from 'react';
import { Modal } from './Modal';
import { SheetContent } from './SheetContent';

interface SheetProps {
  readonly open: boolean;
  readonly onClose: () => void;
  readonly title: ReactNode;
  readonly closeLabel?: string;
  readonly className?: string;
  readonly children: ReactNode;
}

/** A panel that comes up from the lower edge, for phones. */
export function Sheet({ open, onClose, title, closeLabel, className, children }: SheetProps) {
  // With `next` true nothing is called, so the sheet opens only through the `open` prop.
  return (
    <Modal kind="sheet" className={className} open={open} onOpenChange={(next) => next || onClose()}>
      <SheetContent title={title} closeLabel={closeLabel} onClose={onClose}>
        {children}
      </SheetContent>
    </Modal>
  );
}
