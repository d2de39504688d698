import { memo, type ReactNode, useId, useRef, useState } from 'react';
import { Explanation } from './Explanation';
import { Icon } from './Icon';
import { QuestionMark } from './QuestionMark';

interface InfoBadgeProps {
  /** The explanation. */
  readonly text: ReactNode;
  /** The name of the button, for screen readers. */
  readonly label?: string;
}

/** A small question mark beside a label; a press explains it. Forms have dozens, so all else waits for the first press. */
export const InfoBadge = memo(function InfoBadge({ text, label = 'Info' }: InfoBadgeProps) {
  const [open, setOpen] = useState<boolean | null>(null);
  const badge = useRef<HTMLButtonElement>(null);
  const id = useId();
  return (
    <>
      <button
        ref={badge}
        type="button"
        className="tip"
        aria-label={label}
        aria-expanded={open === true}
        aria-describedby={open ? id : undefined}
        onClick={(event) => {
          event.stopPropagation();
          // The second press of a double click belongs to the first, which has opened it.
          if (event.detail < 2) setOpen(!open);
        }}
      >
        <span className="vh">?</span>
        <Icon of={QuestionMark} />
      </button>
      {open !== null && (
        <Explanation id={id} of={badge} open={open} onOpenChange={setOpen}>
          {text}
        </Explanation>
      )}
    </>
  );
});
