import { useCallback, useState } from 'react';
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
export type FormChange = Partial<Omit<OwnForm, 'stop' | 'target' | 'size'>> & {
  readonly [Group in 'stop' | 'target' | 'size']?: Partial<OwnForm[Group]>;
};

const newForm = (): OwnForm => ({
  ...NEW_TRADE,
  limitPrice: undefined,
  heldPrice: undefined,
  sent: null,
  size: { isAuto: safeGetItem(AUTO_SIZE_KEY) === '1', qty: null },
});

export interface OwnTradeForm {
  readonly own: OwnForm;
  readonly change: (change: FormChange) => void;
}

export function useTradeForm(): OwnTradeForm {
  const [own, setOwn] = useState(newForm);
  // Always the same function, so that a keystroke renders only the parts of the form that it changes.
  const change = useCallback(({ stop, target, size, ...rest }: FormChange) => {
    if (size?.isAuto !== undefined) safeSetItem(AUTO_SIZE_KEY, size.isAuto ? '1' : '0');
    const isReleased = 'limitPrice' in rest || 'type' in rest || 'sent' in rest;
    setOwn((form) => ({
      ...form,
      ...(isReleased && { heldPrice: undefined }),
      sent: rest.heldPrice ? form.sent : null,
      ...rest,
      stop: { ...form.stop, ...stop },
      target: { ...form.target, ...target },
      size: { ...form.size, ...size },
    }));
  }, []);
  return { own, change };
}
