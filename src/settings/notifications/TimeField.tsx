import type { ClockText } from '#records/units';
import { Field } from '#ui/Field';

interface TimeFieldProps {
  readonly label: string;
  readonly disabled: boolean;
  readonly value: ClockText;
  readonly onChange: (time: ClockText) => void;
}

/** A time of day. There always is one: what is half deleted comes back. */
export function TimeField({ onChange, ...field }: TimeFieldProps) {
  return <Field {...field} type="time" onChange={({ target }) => target.value && onChange(target.value)} />;
}
