import { CopyButton, type CopyButtonProps } from './CopyButton';
import { Field } from './Field';
import './copyRow.css';

interface CopyRowProps extends Omit<CopyButtonProps, 'label'> {
  /** What the text is. */
  readonly label: string;
  /** What the button says: "Copy link". */
  readonly copyLabel?: string;
}

/** A text that is meant to be copied, with its button. Whoever goes to the text has it selected, to copy it by hand. */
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
