import type { ReactNode } from 'react';
import { classes } from './classes';
import { type ControlProps, FieldFrame, type FieldTexts } from './FieldFrame';
import { InfoBadge } from './InfoBadge';
import './settingsField.css';

interface SettingsFieldProps extends Omit<FieldTexts, 'info'> {
  /** Explains the label. */
  readonly help?: string;
  /** For content higher than one line: its label stays at the top, and on a phone above the content. */
  readonly tall?: boolean;
  /**
   * Either a function that receives the props for the label and returns one control, or any other content, such as
   * buttons and texts. A `Field` or `NumberField` has a label of its own, which is visible only with `tall`.
   */
  readonly children: ReactNode | ((control: ControlProps) => ReactNode);
}

/** A line of the settings: the label on the left, the control on the right. */
export function SettingsField({ help, tall, children, ...texts }: SettingsFieldProps) {
  const info = help && <InfoBadge text={help} about={texts.label} />;
  return (
    <div className={classes('settings-field', tall && 'tall')}>
      <FieldFrame {...texts} info={info}>
        {(control) =>
          typeof children === 'function' ? (
            <div className="control">{children(control)}</div>
          ) : (
            <fieldset
              className="control"
              id={control.id}
              aria-labelledby={control['aria-labelledby']}
              aria-describedby={control['aria-describedby']}
            >
              {children}
            </fieldset>
          )
        }
      </FieldFrame>
    </div>
  );
}
