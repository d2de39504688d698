import { LIMIT_EXPIRE_HOURS } from '#core/choices/orderChoices';
import { useTranslate } from '#i18n/useTranslate';
import { FieldFrame } from '#ui/FieldFrame';
import { InfoBadge } from '#ui/InfoBadge';
import { NumberField } from '#ui/NumberField';
import { Select } from '#ui/overlays/Select';
import { Switch } from '#ui/Switch';
import { Tabs } from '#ui/Tabs';
import type { TradeDesk } from './useTradeDesk';

const TYPES = [
  { value: 'market', label: 'Market' },
  { value: 'limit', label: 'Limit' },
] as const;

/** Market or limit, with the limit's price and expiry, and whether the size follows from the risk. */
export function OrderTypeRow({ form, change }: TradeDesk) {
  const t = useTranslate();
  const { isAuto } = form.size;
  const explained = t('orderPanel.sizeModeInfoAria');
  return (
    <Tabs
      label={t('orderPanel.orderTypeAria')}
      tabs={TYPES}
      value={form.type}
      onChange={(type) => change({ type })}
      end={
        <span className="size-mode">
          <InfoBadge text={t('orderPanel.sizeModeInfo')} label={explained} />
          <Switch checked={isAuto} onChange={(next) => change({ size: { isAuto: next } })}>
            {isAuto ? 'Auto' : 'Manual'}
          </Switch>
        </span>
      }
    >
      {form.type === 'limit' && (
        <div className="limit-row">
          <NumberField
            label={t('orderPanel.limitPriceLabel')}
            unit="USDT"
            off="0"
            value={form.limitPrice}
            onChange={(limitPrice) => change({ limitPrice })}
          />
          <FieldFrame label={t('orderPanel.autoExpireLabel')}>
            {(control) => (
              <Select
                {...control}
                look="box"
                choices={[
                  { value: 0, label: t('orderPanel.autoExpireOff') },
                  ...LIMIT_EXPIRE_HOURS.map((hours) => ({ value: hours, label: `${hours}h` })),
                ]}
                value={form.expireHours}
                onChange={(expireHours) => change({ expireHours })}
              />
            )}
          </FieldFrame>
        </div>
      )}
    </Tabs>
  );
}
