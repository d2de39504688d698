import type { ReactNode } from 'react';
import { Modal } from './Modal';
import { SheetContent } from './SheetContent';

interface SheetProps {
  readonly open: boolean;
  readonly onClose: () => void;
  readonly title: ReactNode;
  readonly children: ReactNode;
}

/** Comes up from the lower edge; for phones. */
export function Sheet({ open, onClose, title, children }: SheetProps) {
  return (
    <Modal kind="sheet" open={open} onOpenChange={(next) => next || onClose()}>
      <SheetContent title={title} onClose={onClose}>
        {children}
      </SheetContent>
    </Modal>
  );
}
