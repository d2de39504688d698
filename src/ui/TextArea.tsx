import type { ComponentProps } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { classes } from './classes';
import { FieldFrame, type FieldTexts } from './FieldFrame';
import './textArea.css';

interface TextAreaProps extends Omit<ComponentProps<'textarea'>, 'id' | 'children' | 'value'>, FieldTexts {
  readonly value: string;
  /** Number of characters that the counter allows, if it differs from `maxLength`. Null hides the counter. */
  readonly limit?: number | null;
}

/** From this number of characters left, screen readers announce the counter. */
const FEW_LEFT = 20;

/** A field for several lines of text, with its label. With `maxLength` or `limit` it counts the characters. */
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
          <label className={classes('input', isOver && 'bad', rest.disabled && 'off', className)}>
            <textarea {...rest} {...control} value={value} />
          </label>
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
