import { useMemo, useState } from 'react';
import { safeGetItem, safeSetItem } from '#base/safeStorage';
import { NEW_TRADE, type TradeForm } from '#engines/orders/TradeForm';
import type { Direction } from '#records/units';

const AUTO_SIZE_KEY = 'cv_risk_auto_mode';

/** Fields that the form stores itself. The direction is the screen's, risk and leverage are the service's. */
type OwnForm = Omit<TradeForm, 'direction' | 'size' | 'limitPrice'> & {
  readonly size: Pick<TradeForm['size'], 'isAuto' | 'qty'>;
  /** Undefined while it follows the market, or while `heldPrice` is shown. */
  readonly limitPrice: TradeForm['limitPrice'] | undefined;
  /** Limit price that was shown when its field got the focus. It is shown until an order is sent, or type or price change. */
  readonly heldPrice: number | undefined;
  /** Direction of the order if it was sent and not changed since: its position or order then shows the prices. */
  readonly sent: Direction | null;
};

/** Groups can be given in part. */
export type FormChange = Partial<Omit<OwnForm, 'stop' | 'target' | 'size' | 'heldPrice' | 'sent'>> & {
  readonly [Group in 'stop' | 'target' | 'size']?: Partial<OwnForm[Group]>;
};

const newForm = (): OwnForm => ({
  ...NEW_TRADE,
  limitPrice: undefined,
  heldPrice: undefined,
  sent: null,
  size: { isAuto: safeGetItem(AUTO_SIZE_KEY) === '1', qty: null },
});

export interface FormActs {
  readonly change: (change: FormChange) => void;
  /** Begins a new order. It may have the prices of the one that was sent. */
  readonly beginOrder: () => void;
  /** Notes that the order in this direction was sent. */
  readonly endOrder: (sent: Direction) => void;
  /** Keeps showing a limit price that would otherwise follow the market. */
  readonly holdPrice: (price: number) => void;
}

export function useTradeForm(): FormActs & { readonly own: OwnForm } {
  const [own, setOwn] = useState(newForm);
  // Always the same functions, so that a keystroke renders only the parts of the form that it changes.
  const acts = useMemo<FormActs>(
    () => ({
      change({ stop, target, size, ...rest }) {
        if (size?.isAuto !== undefined) safeSetItem(AUTO_SIZE_KEY, size.isAuto ? '1' : '0');
        setOwn((form) => ({
          ...form,
          ...(('limitPrice' in rest || 'type' in rest) && { heldPrice: undefined }),
          ...rest,
          sent: null,
          stop: { ...form.stop, ...stop },
          target: { ...form.target, ...target },
          size: { ...form.size, ...size },
        }));
      },
      beginOrder: () => setOwn((form) => ({ ...form, sent: null })),
      endOrder: (sent) => setOwn((form) => ({ ...form, sent, heldPrice: undefined })),
      holdPrice: (heldPrice) => setOwn((form) => ({ ...form, heldPrice })),
    }),
    [],
  );
  return { own, ...acts };
}
