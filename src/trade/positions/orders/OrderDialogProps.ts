import type { Order } from '#records/trading';

export type OrderDialogKind = 'edit' | 'cancel';

export interface OrderDialogProps {
  readonly open: boolean;
  readonly onClose: () => void;
  /** The order as it was when the dialog was opened. */
  readonly order: Order;
  /** The same as it is now; null once it no longer waits. */
  readonly current: Order | null;
  readonly onCancel: (order: Order) => void;
}
