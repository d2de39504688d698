import { CopyButton, type CopyButtonProps } from './CopyButton';
import { Field } from './Field';
import './copyRow.css';

interface CopyRowProps extends Omit<CopyButtonProps, 'label'> {
  /** Label of the field that holds the text. */
  readonly label: string;
  /** Text of the button: "Copy link". */
  readonly copyLabel?: string;
}

/** A text to copy, with its button. Focusing the text selects it, so that it can be copied by hand. */
export function CopyRow({ label, copyLabel, text, look = 'plain', onDone }: CopyRowProps) {
  return (
    <div className="copy-row">
      <Field
        label={label}
        readOnly
        autoComplete="off"
        spellCheck={false}
        value={text}
        onFocus={({ target }) => target.select()}
      />
      <CopyButton text={text} label={copyLabel} look={look} onDone={onDone} />
    </div>
  );
}
