import type { ListedPosition } from '#core/data/trading/settlingStore';
import type { Position } from '#records/trading';
import type { PositionActions } from './usePositionActions';

export type DialogKind = 'edit' | 'close';

export interface PositionDialogProps {
  readonly open: boolean;
  readonly onClose: () => void;
  /** The position as it was when the dialog was opened. */
  readonly position: Position;
  /** The position as it is now; null once it is closed, here or elsewhere. */
  readonly current: ListedPosition | null;
  readonly actions: PositionActions;
}
