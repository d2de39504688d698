import { memo, useState } from 'react';
import { isUnclearPrice } from '#engines/orders/isUnclearPrice';
import { useTranslate } from '#i18n/useTranslate';
import { Field } from '#ui/Field';
import type { FieldTexts } from '#ui/FieldFrame';

interface PriceFieldProps extends Pick<FieldTexts, 'label' | 'info' | 'hint'> {
  /** As it was typed; whoever needs the price reads it with `parseStrictDecimal`. */
  readonly value: string;
  /** What the pair costs, where what is typed has to be near it. */
  readonly market?: number;
  readonly onChange: (text: string) => void;
  readonly placeholder?: string;
  readonly unit?: string;
}

/** Keeps a price as it was typed. What is no price, or could be two, is marked at once and explained on leaving. */
export const PriceField = memo(function PriceField({ value, market, onChange, ...texts }: PriceFieldProps) {
  const t = useTranslate();
  const [isTyping, setIsTyping] = useState(false);
  const isUnclear = isUnclearPrice(value, market);
  return (
    <Field
      {...texts}
      inputMode="decimal"
      autoComplete="off"
      className={isUnclear ? 'bad' : undefined}
      error={isUnclear && !isTyping && t('ui.unclearNumber', { text: value })}
      value={value}
      onChange={(event) => {
        setIsTyping(true);
        onChange(event.target.value);
      }}
      onBlur={() => setIsTyping(false)}
    />
  );
});
