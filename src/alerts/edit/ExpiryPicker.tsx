import { useRef, useState } from 'react';
import { flushSync } from 'react-dom';
import { type AlertExpiry, minExpiryLocal } from '#core/format/alertExpiry';
import { getTimeZone } from '#core/format/timeZone';
import { useTranslate } from '#i18n/useTranslate';
import { Field } from '#ui/Field';
import { FieldFrame } from '#ui/FieldFrame';
import { Segmented } from '#ui/Segmented';

interface ExpiryPickerProps {
  readonly expiry: AlertExpiry;
  readonly onChange: (expiry: AlertExpiry) => void;
  /** Label for the service's own expiry: "Default (30 days)". */
  readonly byDefault: string;
}

/** Choice of when an alert expires. */
export function ExpiryPicker({ expiry, onChange, byDefault }: ExpiryPickerProps) {
  const t = useTranslate();
  const date = useRef<HTMLInputElement>(null);
  // Chromium empties a half-typed date when its `min` changes.
  const [min] = useState(minExpiryLocal);

  function choose(mode: AlertExpiry['mode']): void {
    flushSync(() => onChange({ ...expiry, mode }));
    // In a low window the date's field opens out of view. It gets no focus, since arrow keys choose here too.
    date.current?.scrollIntoView({ block: 'center' });
  }
  return (
    <>
      <FieldFrame label={t('alertExpiry.label')} info={<span className="end mu sm">{getTimeZone()}</span>}>
        {(control) => (
          <Segmented
            {...control}
            segments={[
              { value: 'default', label: byDefault },
              { value: 'never', label: t('alertExpiry.modeNever') },
              { value: 'at', label: t('alertExpiry.modeAt') },
            ]}
            value={expiry.mode}
            onChange={choose}
          />
        )}
      </FieldFrame>
      {expiry.mode === 'at' && (
        <Field
          ref={date}
          type="datetime-local"
          label={t('alertExpiry.modeAt')}
          min={min}
          // Without it, the year takes six digits, and with them the hour.
          max="9999-12-31T23:59"
          value={expiry.at}
          onChange={({ target }) => onChange({ ...expiry, at: target.value })}
        />
      )}
    </>
  );
}
