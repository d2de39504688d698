import { memo, useState } from 'react';
import { isUnclearPrice, whyUnclear } from '#engines/orders/isUnclearPrice';
import { useTranslate } from '#i18n/useTranslate';
import { Field } from '#ui/Field';
import type { FieldTexts } from '#ui/FieldFrame';

interface PriceFieldProps extends Pick<FieldTexts, 'label' | 'info' | 'hint'> {
  /** Text as typed. `parseStrictDecimal` reads the price from it. */
  readonly value: string;
  /** Current price of the pair, if the typed price has to be near it. */
  readonly market?: number;
  readonly onChange: (text: string) => void;
  readonly onBlur?: () => void;
  readonly placeholder?: string;
  readonly disabled?: boolean;
  readonly unit?: string;
}

/**
 * A field that keeps a price as it was typed. Text that is no price, or ambiguous, is marked at once and explained when
 * the field loses the focus.
 */
export const PriceField = memo(function PriceField({ value, market, onChange, onBlur, ...texts }: PriceFieldProps) {
  const t = useTranslate();
  const [isTyping, setIsTyping] = useState(false);
  const isUnclear = isUnclearPrice(value, market);
  const why = isUnclear && !isTyping ? whyUnclear(value, market) : null;
  return (
    <Field
      {...texts}
      inputMode="decimal"
      autoComplete="off"
      className={isUnclear ? 'bad' : undefined}
      error={why && t(why.key, why.values)}
      value={value}
      onChange={(event) => {
        setIsTyping(true);
        onChange(event.target.value);
      }}
      onBlur={() => {
        setIsTyping(false);
        onBlur?.();
      }}
    />
  );
});
