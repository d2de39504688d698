/*
 * Lets the user set the quantity by typing or sliding; both write `size.qty` through `change`, and
 * the desk's new order then supplies the quantity, margin and notional shown here. The field's
 * `off` text is the quantity that automatic sizing would give.
 */
import { formatUsd } from '#core/format/usd';
import { handyStep } from '#engines/orders/handyStep';
import { manualQtyMax } from '#engines/orders/manualQtyMax';
import { autoSizeQty } from '#engines/orders/plannedOrder';
import { useTranslate } from '#i18n/useTranslate';
import { NumberField } from '#ui/NumberField';
import { Slider } from '#ui/Slider';
import type { TradeDesk } from './useTradeDesk';

/** Rounds a quantity from the slider, where nobody means the further digits. */
function coarse(qty: number): number {
  // 123.4 becomes 123, 1.2345 becomes 1.23, and below 1 six decimals remain.
  if (qty >= 100) return Math.round(qty);
  return Number(qty.toFixed(qty >= 1 ? 2 : 6));
}

/**
 * Returns text, so zeros at the end stay: 0.5 gives "0.5000". Zero or less gives "0".
 */
function suggested(qty: number): string {
  if (qty >= 100) return String(Math.round(qty));
  return qty > 0 ? qty.toFixed(qty >= 1 ? 2 : 4) : '0';
}

/** Field and slider for the quantity, up to what the balance can carry. */
export function ManualSize({ pair, form, change, order, terms }: TradeDesk) {
  const t = useTranslate();
  const qty = Number(order.qty);
  const { balance } = terms;
  // Upper end of the slider. At 0 the slider is disabled, and its maximum and step become 1 to
  // keep a usable range. A larger typed quantity is cut to `most` for the slider's position only;
  // the field keeps what was typed.
  const most = manualQtyMax({ balance: order.free, entry: order.entry, leverage: order.leverage, qty }, order.preview);
  return (
    <div className="manual-size">
      <NumberField
        label={t('orderPanel.quantityLabel')}
        unit={pair.base}
        keepsUnclear
        step={handyStep(10 * (qty || most))}
        off={suggested(autoSizeQty(terms, order.stopDistance))}
        value={form.size.qty}
        onChange={(next) => change({ size: { qty: next } })}
      />
      <Slider
        label={t('orderPanel.manualSliderAria')}
        min={0}
        max={most || 1}
        step={most / 100 || 1}
        disabled={most === 0}
        value={most === 0 ? 0 : Math.min(qty, most)}
        valueText={`${order.qty} ${pair.base}`}
        onChange={(next) => change({ size: { qty: coarse(next) } })}
      />
      <div className="ends n">
        <span>{order.margin === null ? '—' : `${formatUsd(order.margin)} / ${formatUsd(order.notional ?? 0)}`}</span>
        <span>
          {t('orderPanel.availableLabel')} {formatUsd(balance)}
        </span>
      </div>
    </div>
  );
}
