import type { ReactNode } from 'react';
import { usePhoneWidth } from '#ui/usePhoneWidth';

interface PendingCellsProps {
  /** Cell with the actions. On phones it comes first, so that nobody has to scroll to cancel. */
  readonly actions: ReactNode;
  readonly children: ReactNode;
}

/** Cells of a waiting zone or signal after its pair, or their heads. */
export function PendingCells({ actions, children }: PendingCellsProps) {
  const isPhone = usePhoneWidth();
  return (
    <>
      {isPhone && actions}
      {children}
      {!isPhone && actions}
    </>
  );
}
