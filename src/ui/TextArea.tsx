import type { ComponentProps } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from './classes';
import { FieldFrame, type FieldTexts } from './FieldFrame';
import './textArea.css';

interface TextAreaProps extends Omit<ComponentProps<'textarea'>, 'id' | 'children' | 'value'>, FieldTexts {
  readonly value: string;
  /** Up to where it counts, if a little more is taken than there should be. Null: it doesn't count. */
  readonly limit?: number | null;
}

/** From here on the counter is said aloud. */
const FEW_LEFT = 20;

/** A text of several lines with its label. With `maxLength` it counts what has been typed. */
export function TextArea(props: TextAreaProps) {
  const { label, info, hint, error, value, className, limit, ...rest } = props;
  const t = useTranslate();
  const most = limit === undefined ? (rest.maxLength ?? null) : limit;
  const left = most === null ? null : most - value.length;
  const isOver = left !== null && left < 0;
  return (
    <div className="text-area">
      <FieldFrame label={label} info={info} hint={hint} error={error}>
        {(control) => (
          <span className={classes('input', isOver && 'bad', rest.disabled && 'off', className)}>
            <textarea {...rest} {...control} value={value} />
          </span>
        )}
      </FieldFrame>
      {left !== null && (
        <>
          <span className={classes('n count', isOver ? 'dn' : left <= FEW_LEFT && 'wn')} aria-hidden="true">
            {value.length} / {most}
          </span>
          <span className="vh" role="status">
            {left <= FEW_LEFT && t('ui.charactersLeft', { n: Math.max(0, left) })}
          </span>
        </>
      )}
    </div>
  );
}
