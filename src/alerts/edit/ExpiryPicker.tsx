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
            onChange={(mode) => onChange({ ...expiry, mode })}
          />
        )}
      </FieldFrame>
      {expiry.mode === 'at' && (
        <Field
          type="datetime-local"
          label={t('alertExpiry.modeAt')}
          min={minExpiryLocal()}
          value={expiry.at}
          onChange={({ target }) => onChange({ ...expiry, at: target.value })}
        />
      )}
    </>
  );
}
