import { memo, type ReactNode, useId, useRef, useState } from 'react';
import { useTranslate } from '#i18n/useTranslate';
import { Explanation } from './Explanation';
import { Icon } from './Icon';
import { QuestionMark } from './QuestionMark';

interface InfoBadgeProps {
  /** The explanation. */
  readonly text: ReactNode;
  /** Label of what is explained: screen readers say "Explanation Profit factor". */
  readonly about?: string;
  /** A name of its own for the button. */
  readonly label?: string;
}

/** A small question mark beside a label; a press explains it. Forms have dozens, so all else waits for the first press. */
export const InfoBadge = memo(function InfoBadge({ text, about = '', label }: InfoBadgeProps) {
  const t = useTranslate();
  const [open, setOpen] = useState<boolean | null>(null);
  const badge = useRef<HTMLButtonElement>(null);
  const id = useId();
  return (
    <>
      <button
        ref={badge}
        type="button"
        className="tip"
        aria-label={label ?? `${t('signalMenu.infoAria')} ${about}`.trim()}
        aria-expanded={open === true}
        aria-describedby={open ? id : undefined}
        onClick={(event) => {
          event.stopPropagation();
          // The second press of a double click belongs to the first, which has opened it.
          if (event.detail < 2) setOpen(!open);
        }}
        // The explanation lies at the end of the page, and would take the keyboard there.
        onKeyDown={({ key }) => key === 'Tab' && open && setOpen(false)}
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
