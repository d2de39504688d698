import type { ClockText } from '#records/units';
import { Field } from '#ui/Field';

interface TimeFieldProps {
  readonly label: string;
  readonly disabled: boolean;
  readonly value: ClockText;
  readonly onChange: (time: ClockText) => void;
}

/** Time field that is never empty: an incomplete time is ignored. */
export function TimeField({ onChange, ...field }: TimeFieldProps) {
  return <Field {...field} type="time" onChange={({ target }) => target.value && onChange(target.value)} />;
}
