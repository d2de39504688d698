import type { ComponentProps } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from './classes';
import { FieldFrame, type FieldTexts } from './FieldFrame';
import './textArea.css';

interface TextAreaProps extends Omit<ComponentProps<'textarea'>, 'id' | 'children' | 'value'>, FieldTexts {
  readonly value: string;
}

/** From here on the counter is said aloud. */
const FEW_LEFT = 20;

/** A text of several lines with its label. With `maxLength` it counts what has been typed. */
export function TextArea({ label, info, hint, error, value, className, ...rest }: TextAreaProps) {
  const t = useTranslate();
  const most = rest.maxLength;
  const left = most === undefined ? null : most - value.length;
  return (
    <div className="text-area">
      <FieldFrame label={label} info={info} hint={hint} error={error}>
        {(control) => (
          <span className={classes('input', error && 'bad', rest.disabled && 'off', className)}>
            <textarea {...rest} {...control} value={value} />
          </span>
        )}
      </FieldFrame>
      {left !== null && (
        <>
          <span className={classes('n count', left <= FEW_LEFT && 'wn')} aria-hidden="true">
            {value.length} / {most}
          </span>
          <span className="vh" role="status">
            {left <= FEW_LEFT && t('ui.charactersLeft', { n: left })}
          </span>
        </>
      )}
    </div>
  );
}
