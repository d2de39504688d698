/*
 * Picks the control for a setting by the setting's shape: a number field, a list of choices or a
 * colour field. Numbers go through settleNumber before they reach onChange, while choices and
 * colours are passed on as text.
 */
import type { NumberSetting, Setting } from '#engines/indicators/Indicator';
import { settleNumber } from '#engines/indicators/indicatorConfig';
import { useTranslate } from '#i18n/useTranslate';
import { ColorField } from '#ui/ColorField';
import { FieldFrame } from '#ui/FieldFrame';
import { NumberField } from '#ui/NumberField';
import { Select } from '#ui/overlays/Select';

interface SettingFieldProps {
  readonly setting: Setting;
  readonly value: number | string | undefined;
  readonly onChange: (value: number | string) => void;
}

function NumberSettingField({ setting, value, onChange }: SettingFieldProps & { readonly setting: NumberSetting }) {
  const t = useTranslate();
  // `step` also decides the decimals: a step of 0.1 allows 2, and a setting without a step takes
  // whole numbers.
  const { label = '', min, max, step, orElse } = setting;
  return (
    <NumberField
      label={t(label)}
      min={min}
      max={max}
      step={step}
      decimals={step ? 2 : 0}
      orElse={orElse}
      value={Number(value)}
      onChange={(number) => onChange(settleNumber(setting, number))}
    />
  );
}

/** Field for one setting of an indicator; null if users can't change it. */
export function SettingField({ setting, value, onChange }: SettingFieldProps) {
  const t = useTranslate();
  if (!setting.label) return null;
  // `orElse` tells number settings from the others. They must leave here, because the value is
  // treated as text from the next line on.
  if ('orElse' in setting) return <NumberSettingField setting={setting} value={value} onChange={onChange} />;
  const text = String(value);
  const { label, choices } = setting;
  // A text setting that has no list of choices is taken to be a colour.
  if (!choices) return <ColorField label={t(label)} value={text} onChange={onChange} />;
  // The keys of `choices` are the values that get stored, and their names are what the user sees.
  return (
    <FieldFrame label={t(label)}>
      {(control) => (
        <Select
          {...control}
          look="box"
          choices={Object.entries(choices).map(([choice, name]) => ({ value: choice, label: name }))}
          value={text}
          onChange={onChange}
        />
      )}
    </FieldFrame>
  );
}
