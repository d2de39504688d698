import { CircleAlert } from 'lucide-react';
import { type ReactNode, use, useId } from 'react';
import { classes } from './classes';
import { FormFaults } from './formFaults';
import { Icon } from './Icon';

export interface FieldTexts {
  readonly label: string;
  /** An `InfoBadge` that explains the label. */
  readonly info?: ReactNode;
  readonly hint?: ReactNode;
  /** Says what is wrong and what to do about it. Replaces the hint. */
  readonly error?: string | false | null;
}

/** Props that tie a control to its label, hint and error. */
export interface ControlProps {
  readonly id: string;
  /** For controls that a `label` can't name, such as a group of buttons. */
  readonly 'aria-labelledby': string;
  readonly 'aria-describedby': string | undefined;
  readonly 'aria-invalid': boolean;
}

interface FieldFrameProps extends FieldTexts {
  readonly children: (control: ControlProps) => ReactNode;
}

/** Label, hint and error around any control, such as a select. `Field` is the version with an input. */
export function FieldFrame({ label, info, hint, error: own, children }: FieldFrameProps) {
  const id = useId();
  const error = own || use(FormFaults).get(id);
  const labelId = `${id}-label`;
  const hintId = `${id}-hint`;
  return (
    <div className={classes('field', error && 'bad')}>
      <div className="name">
        <label id={labelId} htmlFor={id}>
          {label}
        </label>
        {info}
      </div>
      {children({
        id,
        'aria-labelledby': labelId,
        'aria-describedby': error || hint ? hintId : undefined,
        'aria-invalid': Boolean(error),
      })}
      {error ? (
        <span id={hintId} className="hint bad" role="alert">
          <Icon of={CircleAlert} size="s" />
          {error}
        </span>
      ) : (
        hint && (
          <span id={hintId} className="hint">
            {hint}
          </span>
        )
      )}
    </div>
  );
}
