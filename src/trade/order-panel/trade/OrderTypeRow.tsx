/*
 * Draws the tabs for the order type with the switch for automatic size beside them, and for a
 * limit order also its price and expiry. It keeps no state: values come in as props and each
 * control reports its edit through `change`, so the price and expiry aren't lost here when the tab
 * changes. The expiry list puts 0, labelled as off, before the hours from `LIMIT_EXPIRE_HOURS`.
 */
import { memo } from 'react';
import { isPositive } from '#base/isPositive';
import { LIMIT_EXPIRE_HOURS } from '#core/choices/orderChoices';
import { handyStep } from '#engines/orders/handyStep';
import type { TradeForm } from '#engines/orders/TradeForm';
import { useTranslate } from '#i18n/useTranslate';
import { FieldFrame } from '#ui/FieldFrame';
import { InfoBadge } from '#ui/InfoBadge';
import { NumberField } from '#ui/NumberField';
import { Select } from '#ui/overlays/Select';
import { Switch } from '#ui/Switch';
import { Tabs } from '#ui/Tabs';
import type { FormActs } from './useTradeForm';

/**
 * `as const` keeps the two values as literal types, so the tab's callback passes 'market' or
 * 'limit' on to the form and not just a string. Outside the component, the array also stays the
 * same between renders.
 */
const TYPES = [
  { value: 'market', label: 'Market' },
  { value: 'limit', label: 'Limit' },
] as const;

/**
 * Takes single values instead of the whole form, so that `memo` can skip a render when other parts
 * of the form change.
 */
interface OrderTypeRowProps extends Pick<TradeForm, 'type' | 'limitPrice' | 'expireHours'> {
  /** Price of the pair; 0 while unknown or not needed. */
  readonly livePrice: number;
  /**
   * Whether the size follows from the risk; the switch writes it back as `size.isAuto`.
   */
  readonly isAuto: boolean;
  /**
   * Takes just the part that changes, such as `{ size: { isAuto: true } }`. A new function on each
   * render would make `memo` useless.
   */
  readonly change: FormActs['change'];
  /**
   * Called when the price field gets the focus, with the price shown at that moment, provided that
   * it is positive.
   */
  readonly holdPrice: FormActs['holdPrice'];
}

/** Market or limit, price and expiry of a limit order, and whether the size follows from the risk. */
export const OrderTypeRow = memo(function OrderTypeRow(props: OrderTypeRowProps) {
  const { type, limitPrice, livePrice, expireHours, isAuto, change, holdPrice } = props;
  const t = useTranslate();
  const explained = t('orderPanel.sizeModeInfoAria');
  return (
    <Tabs
      label={t('orderPanel.orderTypeAria')}
      tabs={TYPES}
      value={type}
      onChange={(next) => change({ type: next })}
      end={
        <span className="size-mode">
          <InfoBadge text={t('orderPanel.sizeModeInfo')} label={explained} />
          <Switch checked={isAuto} onChange={(next) => change({ size: { isAuto: next } })}>
            {isAuto ? 'Auto' : 'Manual'}
          </Switch>
        </span>
      }
    >
      {type === 'limit' && (
        <div className="limit-row">
          <NumberField
            label={t('orderPanel.limitPriceLabel')}
            unit="USDT"
            keepsUnclear
            near={livePrice}
            step={handyStep(limitPrice)}
            off="0"
            value={limitPrice}
            // A price that went on following the market would change around the digit that is being corrected.
            onFocus={() => isPositive(limitPrice) && holdPrice(limitPrice)}
            onChange={(price) => change({ limitPrice: price })}
          />
          <FieldFrame label={t('orderPanel.expireLabel')}>
            {(control) => (
              <Select
                {...control}
                look="box"
                choices={[
                  { value: 0, label: t('orderPanel.autoExpireOff') },
                  ...LIMIT_EXPIRE_HOURS.map((hours) => ({ value: hours, label: t('common.hours', { n: hours }) })),
                ]}
                value={expireHours}
                onChange={(hours) => change({ expireHours: hours })}
              />
            )}
          </FieldFrame>
        </div>
      )}
    </Tabs>
  );
});
